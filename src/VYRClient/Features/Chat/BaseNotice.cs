namespace VYRClient;

/// <summary>A notice that waits for its turn.</summary>
public abstract class BaseNotice
{
    /// <summary>Counts the notices.</summary>
    public long idx;
    public eNoticeType noticeType;

    public eNoticeOrder order;
}
