/*
 * Gives names to numbered layers and builds bit masks from the numbers. While the class
 * initialises, each field's Add call files its name in one shared table and returns the number;
 * ByName and NameOf then search or index that table. Numbers without a field have no name.
 */
namespace Engine;

/// <summary>The 32 layers by which cameras, lights and ray casts select objects.</summary>
public static class Layers
{
    public const int Count = 32;

    /// <summary>
    /// Must stay above the layer fields: static initialisers run in textual order, and Add writes
    /// into this array.
    /// </summary>
    static readonly string[] Names = new string[Count];

    public static readonly int Default = Add(0, "Default");
    public static readonly int UI = Add(5, "UI");
    public static readonly int Hide = Add(8, "Hide");
    public static readonly int CharacterMesh = Add(9, "CharacterMesh");
    public static readonly int PickingObject = Add(10, "PickingObject");
    public static readonly int SeamlessSightRange = Add(11, "SeamlessSightRange");
    public static readonly int SpawnerObject = Add(12, "SpawnerObject");
    public static readonly int NavMesh = Add(13, "NavMesh");
    public static readonly int CalcHeight = Add(14, "map_CalcHeight");
    public static readonly int MovableGround = Add(15, "map_MovableGround");
    public static readonly int Background = Add(16, "map_Background");
    public static readonly int Cull1 = Add(17, "map_Cull_1");
    public static readonly int Cull2 = Add(18, "map_Cull_2");
    public static readonly int Cull3 = Add(19, "map_Cull_3");
    public static readonly int Cull4 = Add(20, "map_Cull_4");
    public static readonly int Cull5 = Add(21, "map_Cull_5");
    public static readonly int PostEffect = Add(22, "PostEffect");

    /// <summary>The layer's number, or -1 for an unknown name.</summary>
    public static int ByName(string name) => Array.IndexOf(Names, name);
    /// <summary>
    /// An unnamed layer such as 1 gives an empty string; a number outside 0 to 31 throws.
    /// </summary>
    public static string NameOf(int layer) => Names[layer] ?? "";

    /// <summary>
    /// Sets one bit per layer: Default and UI give 1 | 32 = 33. No layers give 0.
    /// </summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers)
            mask |= 1 << layer;
        return mask;
    }

    static int Add(int layer, string name)
    {
        Names[layer] = name;
        return layer;
    }
}
