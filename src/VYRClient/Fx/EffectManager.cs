using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays effects by id. Each start returns a key with which to stop the effect.</summary>
public partial class EffectManager : SingletonComponentDontDestroy<EffectManager>, IEachFrame
{
    public const uint NullEffectKey = 0;

    static SceneObject? _effectsRoot;

    /// <summary>Object of the zone's main camera, which camera effects move and shake. Null before the first zone.</summary>
    public static SceneObject? CameraObj { get; set; }

    /// <summary>Ids of all playing effects. If an effect plays several times at once, its id is repeated.</summary>
    public static IEnumerable<int> PlayingIds => EffectObject.GetEffectList().Where(effect => !effect.IsDelete).Select(effect => effect.Data!.id);

    protected override void OnWake()
    {
        _effectsRoot = Object;
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        GameObjectEffectList.Clear();
        EffectObject.InitFactory();
        SetVolume();
    }

    public void EachFrame() => EffectObject.OnUpdate(Clock.Delta);

    /// <summary>Returns an effect's row for the player's effect quality, or null if the id is unknown.</summary>
    public static EffectData? GetEffectData(int effectId)
    {
        if (effectId == 0 || DataManager.Instance.loaderEffect is not { } table)
            return null;
        if (table.GetEffect(effectId) is not { } row)
        {
            Log.Error($"GetEffectData: Effect id is not exist: {effectId}");
            return null;
        }
        if (FindVariant(row) is not { } variant)
            return row;
        variant.SetCacheNormalQualityEffectData(row);
        return variant;
    }

    /// <summary>Returns an effect's variant for the player's effect quality, or null to play the effect itself.</summary>
    static EffectData? FindVariant(EffectData row)
    {
        var quality = GameManager.IsInstall ? GameManager.Instance.EffectQuality : GameConfig.eGameQuality.Normal;
        if (quality == GameConfig.eGameQuality.Normal)
            return null;
        if (quality < GameConfig.eGameQuality.Normal && row.lowQuality != 0)
            return row.GetQualityEffectData(EffectData.QualityID.Low);
        // Uses the high variant for high quality, and for low quality if there is no low variant.
        return row.highQuality != 0 ? row.GetQualityEffectData(EffectData.QualityID.High) : null;
    }

    public static uint PlayEffect(int effectId) => PlayEffect(effectId, Vector3.Zero);
    public static uint PlayEffect(int effectId, Vector3 position) => PlayEffect(effectId, position, Quaternion.Identity);
    public static uint PlayEffect(int effectId, Vector3 position, Quaternion rotation) => PlayEffect(GetEffectData(effectId), position, rotation);

    /// <summary>Plays an effect on an object. If <paramref name="actor"/> is null, plays the effect at the scene's origin.</summary>
    public static uint PlayEffect(int effectId, SceneObject? actor) =>
        actor == null ? PlayEffect(effectId) : PlayEffect(GetEffectData(effectId), actor.Transform.Position, actor.Transform.Rotation, actor);

    public static uint PlayEffect(int effectId, Vector3 position, Quaternion rotation, SceneObject? actor, EffectProperty property, uint parentKey) =>
        PlayEffect(GetEffectData(effectId), position, rotation, actor, property, parentKey);

    public static uint PlayEffect(EffectData? row, Vector3 position, Quaternion rotation, SceneObject? actor = null, EffectProperty property = default, uint parentKey = 0)
    {
        if (row is not { type: eEffectType.UI })
            return Begin(Make(row, position, rotation, actor, property, parentKey));
        // Plays a UI effect only on a widget, which gives the effect its position.
        var isOnWidget = actor != null && actor.GetComponent<Widget>() != null;
        return isOnWidget ? Begin(Make(row, Vector3.Zero, Quaternion.Identity, actor, property: default, parentKey)) : NullEffectKey;
    }

    /// <summary>Plays a UI effect on a widget. An effect of another type plays on the camera instead.</summary>
    public static uint PlayUIEffect(int effectId, Widget? widget)
    {
        if (widget == null || GetEffectData(effectId) is not { } row)
            return NullEffectKey;
        return PlayEffect(effectId, row.type == eEffectType.UI ? widget.Object : CameraObj);
    }

    /// <summary>Creates a UI effect on a widget's object, without playing it. Null for other effects.</summary>
    [PublicAPI]
    public static UIEffect? GetUIEffect(int effectId, SceneObject? sceneObject)
    {
        if (GetEffectData(effectId) is not { type: eEffectType.UI } row)
            return null;
        return Make(row, Vector3.Zero, Quaternion.Identity, sceneObject, property: default, NullEffectKey) as UIEffect;
    }

    /// <summary>Stops an effect. Looping link and material effects may restart instead.</summary>
    /// <returns>id of the stopped effect, or 0 if it had already ended</returns>
    public static int StopEffect(uint key) => End(key, static effect => effect.Stop());

    /// <summary>Deletes an effect at once. The child effects of a link effect may still fade out.</summary>
    /// <returns>id of the deleted effect, or 0 if it had already ended</returns>
    public static int DeleteEffect2(uint key) => End(key, static effect => effect.Delete());

    [PublicAPI] public static void PauseEffect(uint key) => Playing(key)?.Pause();
    [PublicAPI] public static void ResumeEffect(uint key) => Playing(key)?.Resume();

    public static void SetEffectScale(uint key, Vector3 scale)
    {
        if (Playing(key) is LinkEffect link)
        {
            link.SetScale(scale);
            return;
        }
        var shown = GetPrefabController(key);
        if (shown != null)
            shown.Transform.LocalScale = scale;
    }

    /// <summary>Returns a prefab effect's controller. Null for other effects, and for effects that have ended.</summary>
    public static PrefabController? GetPrefabController(uint key) => (Playing(key) as PrefabEffect)?.controller;

    public static bool IsEffectPlay(uint key) => Playing(key) != null;
    public static bool IsNullEffectKey(uint key) => key == NullEffectKey;
    public static void SetNullEffectKey(ref uint key) => key = NullEffectKey;

    /// <summary>Deletes all effects. If <paramref name="removeSound"/> is false, keeps sounds that are not part of another effect.</summary>
    public static void DeleteEffectAll(bool removeSound)
    {
        if (!IsInstall)
            return;
        // Copies the list, because deleting an effect may start another.
        var effects = EffectObject.GetEffectList();
        // Clears the keys, so that RemoveGameObjectEffectAll does not delete the remaining sounds later.
        GameObjectEffectList.Clear();
        foreach (var effect in effects)
        {
            if (removeSound || effect.eType != eEffectType.Sound)
                effect.Delete();
        }
    }

    /// <summary>Makes an object a child of the manager, which outlives scenes.</summary>
    public static void AddChild(SceneObject? child)
    {
        if (child != null && _effectsRoot != null)
            child.Transform.SetParent(_effectsRoot.Transform);
    }

    [PublicAPI] public static SceneObject? GetChildGameObject(SceneObject sceneObject, string name) => sceneObject.FindDeep(name);

    /// <summary>Whether one of the two models is the player's own character.</summary>
    public static bool IsPlayer(ModelController? model1, ModelController? model2) => ZonePlayer.IsInstall && ZonePlayer.Instance.IsPlayer(model1, model2);
    [PublicAPI]
    public static bool IsPlayer(ZoneCharacterControl? character1, ZoneCharacterControl? character2) =>
        ZonePlayer.OwnCharacter is { } own && (own == character1 || own == character2);

    static EffectObject? Make(EffectData? row, Vector3 position, Quaternion rotation, SceneObject? actor, EffectProperty property, uint parentKey)
    {
        // Instance is null only while the game ends or restarts. Otherwise, it creates a missing manager.
        if (row is null || Instance == null)
            return null;
        var effect = EffectObject.CreateEffect(row);
        effect?.SetData(row, position, rotation, scale: 1, actor, property, parentKey);
        return effect;
    }

    static uint Begin(EffectObject? effect)
    {
        effect?.Play();
        return effect?.Key ?? NullEffectKey;
    }

    internal static SceneObject NewChild(string name) => new(name, _effectsRoot);

    static EffectObject? Playing(uint key) => IsInstall && EffectObject.GetEffect(key) is { IsDelete: false } effect ? effect : null;

    /// <returns>id of the effect's table row, or 0 if the effect no longer plays</returns>
    static int End(uint key, Action<EffectObject> end)
    {
        if (Playing(key) is not { } effect)
            return 0;
        var id = effect.Data?.id ?? 0;
        end(effect);
        return id;
    }
}
