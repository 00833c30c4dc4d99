namespace Builder.Art.Scenery;

/// <summary>Every large picture under the path that the game asks for.</summary>
static class LargePictures
{
    static readonly (string Name, Func<Painting> Paint)[] SmallViews = [.. Interiors.All, ("UI/Dungeon/dungeon_manor", ManorHouse.Paint)];

    public static void WriteAll(string folder)
    {
        string FileOf(string name) => Path.Combine(folder, name + ".png");
        Parallel.ForEach(Landscapes.All, view =>
        {
            using var painting = view.Paint();
            painting.Save(FileOf(view.Name));
            if (view.Small != null) painting.SaveSmall(FileOf(view.Small));
        });
        Parallel.ForEach(SmallViews, view =>
        {
            using var painting = view.Paint();
            painting.SaveSmall(FileOf(view.Name));
        });
        Parallel.ForEach(Maps.All, map => map.Write(FileOf(map.Name)));
    }

    /// <summary>Paints one alone, for looking at it.</summary>
    public static void Write(string name, string path)
    {
        if (Maps.All.FirstOrDefault(map => map.Name.EndsWith(name)).Write is { } write)
        {
            write(path);
            return;
        }
        using var painting = Landscapes.All.Select(view => (view.Name, view.Paint)).Concat(SmallViews).First(view => view.Name.EndsWith(name)).Paint();
        painting.Save(path);
    }
}
