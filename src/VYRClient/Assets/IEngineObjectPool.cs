namespace VYRClient;

/// <summary>The base class of object pools, independent of the object's type.</summary>
public abstract class IEngineObjectPool
{
    protected ePoolType typeFlag = ePoolType.Native;

    public Type ObjectType { get; protected set; } = typeof(object);

    [PublicAPI] public void ReplaceTypeFlag(ePoolType flags) => typeFlag = flags;
    public void AddTypeFlag(ePoolType flags) => typeFlag |= flags;
    [PublicAPI] public void RemoveTypeFlag() => typeFlag = ePoolType.Native;
    [PublicAPI] public void RemoveTypeFlag(ePoolType flags) => typeFlag &= ~flags;
    [PublicAPI] public bool IsPoolType(ePoolType flags) => (typeFlag & flags) != 0;

    [PublicAPI]
    public virtual void ClearPoolType(ePoolType flags)
    {
        if (IsPoolType(flags))
            ClearPool();
    }

    /// <summary>Removes all idle objects. <paramref name="countPerSize"/> has no effect.</summary>
    public abstract void FlushPool(uint countPerSize);

    public abstract void ClearPool();
}
