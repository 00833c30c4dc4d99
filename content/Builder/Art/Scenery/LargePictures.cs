namespace Builder.Art.Scenery;

/// <summary>Paints the login background and the world map, which show no 3D models.</summary>
static class LargePictures
{
    static readonly (string Name, Action<string> Write)[] Pictures = [("UI/LobbyImg/login_background", WriteLake), .. Maps.All];

    public static void WriteAll(string folder) => Parallel.ForEach(Pictures, picture => picture.Write(Path.Combine(folder, picture.Name + ".png")));

    /// <summary>Paints a single picture for a developer.</summary>
    public static void Write(string name, string path) => Pictures.First(picture => picture.Name.EndsWith(name)).Write(path);

    static void WriteLake(string path)
    {
        using var lake = EveningLake.Paint();
        lake.Save(path);
    }
}
