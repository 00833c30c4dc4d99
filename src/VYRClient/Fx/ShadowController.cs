using Engine;

namespace VYRClient;

/// <summary>Sets a renderer's shadows by <see cref="shadowType"/> and the player's quality setting.</summary>
public class ShadowController : Component
{
    /// <summary>Shadow types. The ground only receives shadows, and scenery also casts them.</summary>
    public const int GroundType = 7, SceneryType = 11;

    /// <summary>Highest quality level at which shadows are still off. The index is the shadow type.</summary>
    static readonly (int Cast, int Receive)[] HighestQualityWithoutShadow =
        [(5, 5), (1, 4), (1, 3), (5, 4), (4, 4), (3, 4), (1, 4), (5, 1), (4, 4), (3, 4), (2, 4), (1, 1)];
    static readonly HashSet<ShadowController> controllerList = [];
    static int shadowQuality = (int)GameConfig.eGameQuality.Normal;

    public int shadowType;

    Renderer? _renderer;
    int castShadowOff = 4, receiveShadowOff = 4;

    public static void UpdateQuality(GameConfig.eGameQuality quality)
    {
        shadowQuality = (int)quality;
        foreach (var controller in controllerList)
            controller.UpdateShadowQuality();
    }

    /// <summary>Sets the shadow type, for example <see cref="GroundType"/>, for all renderers of an object and its children.</summary>
    public static void AddShadowController(SceneObject sceneObject, int type)
    {
        foreach (var renderer in sceneObject.AllInChildren<Renderer>(inactiveToo: true))
            renderer.Object.GetOrAddComponent<ShadowController>().SetShadowType(type);
    }

    [PublicAPI] public static void Flush() => controllerList.RemoveWhere(controller => controller == null);

    [PublicAPI] public int GetShadowType() => shadowType;
    public void SetShadowType() => _SetShadowType(shadowType);

    public void SetShadowType(int type)
    {
        if (type != shadowType)
            _SetShadowType(type);
    }

    public void UpdateShadowQuality() => UpdateShadowQuality(shadowQuality);

    public void UpdateShadowQuality(int quality)
    {
        if (_renderer != null)
        {
            // castShadowOff is the highest quality level at which the object casts no shadow.
            _renderer.CastsShadows = castShadowOff < quality;
            _renderer.ReceivesShadows = receiveShadowOff < quality;
        }
    }

    protected override void OnWake()
    {
        controllerList.Add(this);
        SetShadowType();
    }

    protected override void OnDestroyed() => controllerList.Remove(this);

    void _SetShadowType(int type)
    {
        if (_renderer == null)
            _renderer = GetComponent<Renderer>();
        shadowType = type;
        var isKnownType = type >= 0 && type < HighestQualityWithoutShadow.Length;
        (castShadowOff, receiveShadowOff) = HighestQualityWithoutShadow[isKnownType ? type : 0];
        UpdateShadowQuality();
    }
}
