using Engine;
using VYRShareLib;

namespace VYRClient;

// Creates effects, finds them by their keys, and returns them to their pools.
public abstract partial class EffectObject
{
    const int PoolSize = 5;

    /// <summary>The pool of one effect class.</summary>
    sealed record Kind(Action CreatePool, Func<EffectObject> TakeFromPool, Action<EffectObject> ReturnToPool)
    {
        public static Kind Of<T>() where T : EffectObject, new() => new(
            static () => ResourceManager.CreateTypePool<T>(PoolSize), ResourceManager.PopType<T>, static effect => ResourceManager.PushType((T)effect));
    }

    /// <summary>Pools by effect type. Effects of other types cannot be played.</summary>
    static readonly Dictionary<eEffectType, Kind> Kinds = new()
    {
        [eEffectType.Link] = Kind.Of<LinkEffect>(),
        [eEffectType.Prefab] = Kind.Of<PrefabEffect>(),
        [eEffectType.Material] = Kind.Of<MaterialEffect>(),
        [eEffectType.Camera] = Kind.Of<CameraEffect>(),
        [eEffectType.Sound] = Kind.Of<SoundEffect>(),
        [eEffectType.Remote] = Kind.Of<RemoteEffect>(),
        [eEffectType.UI] = Kind.Of<UIEffect>(),
        [eEffectType.Action] = Kind.Of<ActionEffect>(),
        [eEffectType.Animation] = Kind.Of<AnimationEffect>(),
    };

    static readonly Dictionary<uint, EffectObject> smEffectList = [];
    static readonly Queue<uint> smDeleteKeys = [];
    static readonly List<EffectObject> updateEffectObjList = [];
    static uint effectKeyCount;
    static bool bUpdateEffects;

    Kind _kind = null!;

    public static void InitFactory()
    {
        smEffectList.Clear();
        smDeleteKeys.Clear();
        effectKeyCount = 0;
        bUpdateEffects = false;
        CameraEffect.ForgetCurrent();
        foreach (var kind in Kinds.Values)
            kind.CreatePool();
        CreateControllerPool<SoundController>("SoundEffect", static controller => controller.Pop(), static controller => controller.Push());
        CreateControllerPool<RemoteController>("RemoteEffect", static controller => controller.Pop(), static controller => controller.Push());
        CreateControllerPool<ActionController>("ActionEffectCo", static controller => controller.Pop(), static controller => controller.Push());
        CreateControllerPool<PrefabController>("PrefabController", static controller => controller.Pop(), static controller => controller.Push());
    }

    static void CreateControllerPool<T>(string name, Action<T> pop, Action<T> push) where T : Component, new() =>
        ResourceManager.CreateTypePool(PoolSize, onNew: () => EffectManager.NewChild(name).AddComponent<T>(), pop, push, onDelete: ResourceManager.SafeDelete);

    /// <summary>Takes an effect from its pool. Null if its type cannot be played.</summary>
    public static EffectObject? CreateEffect(EffectData row)
    {
        if (!Kinds.TryGetValue(row.type, out var kind))
            return null;
        var effect = kind.TakeFromPool();
        effect._kind = kind;
        // Notifies the effect that it has left its pool.
        effect.Pop();
        // Skips key 0, which means no effect.
        effectKeyCount = effectKeyCount == uint.MaxValue ? 1 : effectKeyCount + 1;
        effect.SetKey(effectKeyCount);
        smEffectList[effectKeyCount] = effect;
        return effect;
    }

    public static EffectObject? GetEffect(uint key) => smEffectList.GetValueOrDefault(key);
    [PublicAPI] public static bool IsEffect(uint key) => smEffectList.ContainsKey(key);
    public static bool IsEffectPlay(uint key) => GetEffect(key) is { IsDelete: false };
    public static List<EffectObject> GetEffectList() => [.. smEffectList.Values];

    public static void RequestDeleteEffect(uint key) => smDeleteKeys.Enqueue(key);

    /// <summary>Returns an effect to its pool. During <see cref="OnUpdate"/>, use <see cref="RequestDeleteEffect"/> instead.</summary>
    public static void DeleteEffect(uint key)
    {
        if (bUpdateEffects || !smEffectList.Remove(key, out var effect))
            return;
        // Resets the effect for its next use.
        effect.Push();
        effect._kind.ReturnToPool(effect);
    }

    public static void OnUpdate(float deltaTime)
    {
        if (smEffectList.Count == 0)
            return;
        bUpdateEffects = true;
        updateEffectObjList.AddRange(smEffectList.Values);
        foreach (var effect in updateEffectObjList)
            effect.UpdateOrDelete(deltaTime);
        updateEffectObjList.Clear();
        bUpdateEffects = false;
        while (smDeleteKeys.TryDequeue(out var key))
            DeleteEffect(key);
    }

    /// <summary>Updates the effect. If that throws, deletes the effect, so that the other effects are still updated.</summary>
    void UpdateOrDelete(float deltaTime)
    {
        try
        {
            Update(deltaTime);
        }
        catch (Exception problem)
        {
            Log.Error($"Effect {Data?.id} failed: {problem}");
            try
            {
                Delete();
            }
            catch (Exception further)
            {
                Log.Error($"Effect {Data?.id} failed to end: {further}");
                MarkDeleted();
            }
        }
    }
}
