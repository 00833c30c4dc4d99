using System.Collections;
using Engine;

namespace VYRClient;

// Keeps the keys of the effects that play on each scene object.
public partial class EffectManager
{
    static readonly Dictionary<int, List<uint>> GameObjectEffectList = [];
    static readonly Stack<List<uint>> SpareLists = [];

    public static void AddGameObjectEffect(SceneObject target, uint key)
    {
        if (!GameObjectEffectList.TryGetValue(target.InstanceId, out var keys))
        {
            keys = SpareLists.TryPop(out var spare) ? spare : [];
            GameObjectEffectList[target.InstanceId] = keys;
        }
        keys.Add(key);
    }

    public static void RemoveGameObjectEffectID(SceneObject target, uint key)
    {
        if (!GameObjectEffectList.TryGetValue(target.InstanceId, out var keys))
            return;
        keys.Remove(key);
        if (keys.Count > 0)
            return;
        GameObjectEffectList.Remove(target.InstanceId);
        SpareLists.Push(keys);
    }

    /// <summary>Deletes all effects on an object, without fading out.</summary>
    public static void RemoveGameObjectEffectAll(SceneObject? target)
    {
        if (target == null || !GameObjectEffectList.TryGetValue(target.InstanceId, out var keys))
            return;
        foreach (var key in keys.ToArray())
            DeleteEffect2(key);
    }

    /// <summary>Coroutine that waits for one frame, then deletes the effects with the given keys.</summary>
    [PublicAPI]
    public static IEnumerator RemoveGameObjectEffect(IEnumerable<uint> keys)
    {
        yield return null;
        foreach (var key in keys)
            DeleteEffect2(key);
    }

    /// <summary>Deletes an effect if it plays on the <paramref name="target"/>.</summary>
    [PublicAPI]
    public static void RemoveGameObjectEffect(SceneObject? target, uint key)
    {
        if (target != null && GameObjectEffectList.TryGetValue(target.InstanceId, out var keys) && keys.Contains(key))
            DeleteEffect2(key);
    }
}
