using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes effects, knows them by their keys, and takes them back.</summary>
public abstract partial class EffectObject
{
    const int PoolSize = 5;

    static readonly Dictionary<uint, EffectObject> smEffectList = [];
    static readonly Queue<uint> smDeleteKeys = [];
    static readonly List<EffectObject> updateEffectObjList = [];
    static uint effectKeyCount;
    static bool bUpdateEffects;

    public static void InitFactory()
    {
        smEffectList.Clear();
        smDeleteKeys.Clear();
        effectKeyCount = 0;
        bUpdateEffects = false;
        CameraEffect.ForgetCurrent();
        ResourceManager.CreateTypePool<LinkEffect>(PoolSize);
        ResourceManager.CreateTypePool<PrefabEffect>(PoolSize);
        ResourceManager.CreateTypePool<MaterialEffect>(PoolSize);
        ResourceManager.CreateTypePool<CameraEffect>(PoolSize);
        ResourceManager.CreateTypePool<SoundEffect>(PoolSize);
        ResourceManager.CreateTypePool<RemoteEffect>(PoolSize);
        ResourceManager.CreateTypePool<UIEffect>(PoolSize);
        ResourceManager.CreateTypePool<ActionEffect>(PoolSize);
        ResourceManager.CreateTypePool<AnimationEffect>(PoolSize);
        CreateControllerPool<SoundController>("SoundEffect", static controller => controller.Pop(), static controller => controller.Push());
        CreateControllerPool<RemoteController>("RemoteEffect", static controller => controller.Pop(), static controller => controller.Push());
        CreateControllerPool<ActionController>("ActionEffectCo", static controller => controller.Pop(), static controller => controller.Push());
        CreateControllerPool<PrefabController>("PrefabController", static controller => controller.Pop(), static controller => controller.Push());
    }

    static void CreateControllerPool<T>(string name, Action<T> pop, Action<T> push) where T : Component, new() =>
        ResourceManager.CreateTypePool(PoolSize, () => EffectManager.NewChild(name).AddComponent<T>(), pop, push, null, ResourceManager.SafeDelete);

    /// <summary>None for rows that nothing can show.</summary>
    public static EffectObject? CreateEffect(EffectData row)
    {
        EffectObject? effect = row.type switch
        {
            eEffectType.Link => ResourceManager.PopType<LinkEffect>(),
            eEffectType.Prefab => ResourceManager.PopType<PrefabEffect>(),
            eEffectType.Material => ResourceManager.PopType<MaterialEffect>(),
            eEffectType.Camera => ResourceManager.PopType<CameraEffect>(),
            eEffectType.Sound => ResourceManager.PopType<SoundEffect>(),
            eEffectType.Remote => ResourceManager.PopType<RemoteEffect>(),
            eEffectType.UI => ResourceManager.PopType<UIEffect>(),
            eEffectType.Action => ResourceManager.PopType<ActionEffect>(),
            eEffectType.Animation => ResourceManager.PopType<AnimationEffect>(),
            _ => null,
        };
        if (effect is null)
            return null;
        effect.Pop();
        // 0 means no effect.
        effectKeyCount = effectKeyCount == uint.MaxValue ? 1 : effectKeyCount + 1;
        effect.SetKey(effectKeyCount);
        smEffectList[effectKeyCount] = effect;
        return effect;
    }

    public static EffectObject? GetEffect(uint key) => smEffectList.GetValueOrDefault(key);
    public static bool IsEffect(uint key) => smEffectList.ContainsKey(key);
    public static bool IsEffectPlay(uint key) => GetEffect(key) is { IsDelete: false };
    public static List<EffectObject> GetEffectList() => [.. smEffectList.Values];

    public static void RequestDeleteEffect(uint key) => smDeleteKeys.Enqueue(key);

    /// <summary>Effects leave between frames, never while others are updated.</summary>
    public static void DeleteEffect(uint key)
    {
        if (bUpdateEffects || !smEffectList.Remove(key, out var effect))
            return;
        effect.Push();
        switch (effect)
        {
            case RemoteEffect remote: ResourceManager.PushType(remote); break;
            case LinkEffect link: ResourceManager.PushType(link); break;
            case UIEffect ui: ResourceManager.PushType(ui); break;
            case PrefabEffect prefab: ResourceManager.PushType(prefab); break;
            case MaterialEffect material: ResourceManager.PushType(material); break;
            case CameraEffect camera: ResourceManager.PushType(camera); break;
            case SoundEffect sound: ResourceManager.PushType(sound); break;
            case ActionEffect action: ResourceManager.PushType(action); break;
            case AnimationEffect animation: ResourceManager.PushType(animation); break;
        }
    }

    public static void OnUpdate(float deltaTime)
    {
        if (smEffectList.Count == 0)
            return;
        bUpdateEffects = true;
        updateEffectObjList.AddRange(smEffectList.Values);
        foreach (var effect in updateEffectObjList)
            effect.UpdateOrLeave(deltaTime);
        updateEffectObjList.Clear();
        bUpdateEffects = false;
        while (smDeleteKeys.TryDequeue(out uint key))
            DeleteEffect(key);
    }

    /// <summary>An effect that fails goes, and holds up no other.</summary>
    void UpdateOrLeave(float deltaTime)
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
                Leave();
            }
        }
    }
}
