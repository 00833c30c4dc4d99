namespace VYRClient;

/// <summary>A notice in the queue of banners.</summary>
public abstract class BaseNotice
{
    /// <summary>Sequence number, which orders notices of the same priority.</summary>
    public long idx;
    public eNoticeType noticeType;

    public eNoticeOrder order;
}
