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
        ResourceManager.CreateTypePool<LinkEffect>(PoolSize);
        ResourceManager.CreateTypePool<PrefabEffect>(PoolSize);
        ResourceManager.CreateTypePool<SoundEffect>(PoolSize);
        ResourceManager.CreateTypePool(PoolSize, static () => EffectManager.NewChild("SoundEffect").AddComponent<SoundController>(),
            static controller => controller.Pop(), static controller => controller.Push(), null, ResourceManager.SafeDelete);
        ResourceManager.CreateTypePool(PoolSize, static () => EffectManager.NewChild("PrefabController").AddComponent<PrefabController>(),
            static controller => controller.Pop(), static controller => controller.Push(), null, ResourceManager.SafeDelete);
    }

    /// <summary>None for rows that nothing can show.</summary>
    public static EffectObject? CreateEffect(EffectData row)
    {
        EffectObject? effect = row.type switch
        {
            eEffectType.Link => ResourceManager.PopType<LinkEffect>(),
            eEffectType.Prefab => ResourceManager.PopType<PrefabEffect>(),
            eEffectType.Sound => ResourceManager.PopType<SoundEffect>(),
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
            case LinkEffect link: ResourceManager.PushType(link); break;
            case PrefabEffect prefab: ResourceManager.PushType(prefab); break;
            case SoundEffect sound: ResourceManager.PushType(sound); break;
        }
    }

    public static void OnUpdate(float deltaTime)
    {
        if (smEffectList.Count == 0)
            return;
        bUpdateEffects = true;
        updateEffectObjList.AddRange(smEffectList.Values);
        try
        {
            foreach (var effect in updateEffectObjList)
                effect.Update(deltaTime);
        }
        catch (Exception problem)
        {
            Log.Error($"An effect failed: {problem}");
        }
        finally
        {
            updateEffectObjList.Clear();
            bUpdateEffects = false;
        }
        while (smDeleteKeys.TryDequeue(out uint key))
            DeleteEffect(key);
    }
}
