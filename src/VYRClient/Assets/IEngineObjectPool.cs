namespace VYRClient;

/// <summary>What the pools of all types have in common.</summary>
public abstract class IEngineObjectPool
{
    protected ePoolType typeFlag = ePoolType.Native;

    public Type ObjectType { get; protected set; } = typeof(object);

    public void ReplaceTypeFlag(ePoolType flags) => typeFlag = flags;
    public void AddTypeFlag(ePoolType flags) => typeFlag |= flags;
    public void RemoveTypeFlag() => typeFlag = ePoolType.Native;
    public void RemoveTypeFlag(ePoolType flags) => typeFlag &= ~flags;
    public bool IsPoolType(ePoolType flags) => (typeFlag & flags) != 0;

    public virtual void ClearPoolType(ePoolType flags)
    {
        if (IsPoolType(flags))
            ClearPool();
    }

    /// <summary>Drops every idle object, whatever the count.</summary>
    public abstract void FlushPool(uint countPerSize);

    public abstract void ClearPool();
}
