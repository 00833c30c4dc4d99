namespace Engine;

/// <summary>Named steps of the drawing order among transparent things, the first drawn first.</summary>
public static class SortingLayers
{
    static readonly List<string> Names = ["Background", "Default", "Effect", "UI"];

    /// <summary>Unknown names count as "Default".</summary>
    public static int OrderOf(string name) => Names.IndexOf(name) is >= 0 and var at ? at : 1;
}
