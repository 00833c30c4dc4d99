namespace VYRShareLib;

/// <summary>A number of items of one inventory stack.</summary>
[WireRecord(59)]
public partial class ItemmIdCountPair
{
    [Wire(1)] public int mId;
    [Wire(2)] public long count;

    public ItemmIdCountPair()
    {
    }

    public ItemmIdCountPair(int _mId, long _count)
    {
        mId = _mId;
        count = _count;
    }
}
