namespace VYRClient;

/// <summary>A notice in the queue of banners.</summary>
public abstract class BaseNotice
{
    /// <summary>Number of the notice, which orders those of the same priority.</summary>
    public long idx;
    public eNoticeType noticeType;

    public eNoticeOrder order;
}
