namespace VYRClient;

/// <summary>A notice that waits for its turn.</summary>
public abstract class BaseNotice
{
    /// <summary>Counts the notices.</summary>
    public long idx;
    public eNoticeType noticeType;

    public eNoticeOrder order;

    /// <summary>Asked before it shows: behind a window it may have waited until its event was over.</summary>
    public Func<bool>? isStillTrue;
}
