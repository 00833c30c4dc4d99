namespace VYRShareLib;

/// <summary>A member of variable length: decoded at the first read, then cached.</summary>
public struct CachedMember<T>
{
    T? value;
    bool known;

    public T? Get(ref RecordBytes record, int index)
    {
        if (!known)
        {
            value = record.Get<T>(index);
            known = true;
        }
        return value;
    }

    public void Set(ref RecordBytes record, T? newValue)
    {
        value = newValue;
        known = true;
        record.Tracker.Mark();
    }

    internal readonly bool IsKnown => known;
    internal readonly T? Value => value;
}
