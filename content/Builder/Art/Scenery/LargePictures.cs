namespace Builder.Art.Scenery;

/// <summary>Every large picture under the path that the game asks for.</summary>
static class LargePictures
{
    public static readonly (string Name, Action<string> Write)[] All =
    [
        .. Landscapes.All.Select(picture => (picture.Name, (Action<string>)(path =>
        {
            using var painting = picture.Paint();
            painting.Save(path);
        }))),
        .. Maps.All,
    ];

    /// <summary>Paints one alone, for looking at it.</summary>
    public static void Write(string name, string path) => All.First(picture => picture.Name.EndsWith(name)).Write(path);
}
