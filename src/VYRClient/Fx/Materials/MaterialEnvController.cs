/*
 * Holds a scene's materials and lets static methods set their shader properties by index. The
 * component that woke last serves all calls. Without one, or without a matching material or
 * property, the calls do nothing.
 */
using Engine;

namespace VYRClient;

/// <summary>Gives access to up to eight materials of the current scene by their indices.</summary>
public class MaterialEnvController : Component
{
    public const int envMaterialCount = 8;

    static MaterialEnvController? _current;

    public Material?[] material = [];

    public static bool isInit => _current != null;

    [PublicAPI] public static bool IsValidMaterial(int index) => At(index) != null;
    [PublicAPI] public static void SetPropertyFloat(int index, string name, float value) => FindProperties(index, name)?.Set(name, value);
    [PublicAPI] public static void SetPropertyColor(int index, string name, Color color) => FindProperties(index, name)?.Set(name, color);

    protected override void OnWake() => _current = this;

    /// <summary>
    /// A negative index, or one beyond the array's end, gives null as well, through
    /// ElementAtOrDefault.
    /// </summary>
    static Material? At(int index) => _current != null && index < envMaterialCount ? _current.material.ElementAtOrDefault(index) : null;

    static ShaderProperties? FindProperties(int index, string name)
    {
        var found = At(index);
        return found != null && found.Properties.Has(name) ? found.Properties : null;
    }
}
