namespace Engine;

/// <summary>Named layers in the drawing order of transparent objects, the first drawn first.</summary>
public static class SortingLayers
{
    static readonly List<string> Names = ["Background", "Default", "Effect", "UI"];

    const int Default = 1;

    /// <summary>Unknown names count as "Default".</summary>
    public static int OrderOf(string name)
    {
        var order = Names.IndexOf(name);
        return order >= 0 ? order : Default;
    }
}
