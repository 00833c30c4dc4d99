using VYRShareLib;

namespace VYRClient;

/// <summary>Counts new entries that the server has announced, such as mails and guild news.</summary>
public sealed class AnnounceManager : SingletonComponent<AnnounceManager>
{
    public delegate void BadgeDelegate(bool show);

    readonly Dictionary<eZoneContentsNotifyType, int> dicNoti = [];
    readonly HashSet<eZoneContentsNotifyType> dicUpdateFlags = [];

    public event BadgeDelegate? onRefreshAnnounce_Friend, onRefreshAnnounce_Guild, onRefreshAnnounce_Mail, onRefreshAnnounce_Auction;

    public void SubscribeAnnounce(Dictionary<eZoneContentsNotifyType, int>? counts)
    {
        foreach (var (kind, count) in counts ?? [])
            SubscribeAnnounce(kind, count);
    }

    /// <summary>Adds <paramref name="count"/> new entries of a kind, such as mails, and marks their list as changed.</summary>
    public void SubscribeAnnounce(eZoneContentsNotifyType kind, int count)
    {
        ArrangeAndRefreshAnnounce(kind, count);
        AddUpdateFlag(kind);
    }

    public void ArrangeAndRefreshAnnounce(eZoneContentsNotifyType kind, int count)
    {
        AddAnnounce(kind, count);
        if (count != 0)
            OnRefreshAnnounce(kind, GetAnnounce(kind) > 0);
    }

    public void AddAnnounce(eZoneContentsNotifyType kind, int count) => dicNoti[kind] = Clamp((long)dicNoti.GetValueOrDefault(kind) + count);

    /// <summary>Returns the number of new entries of a kind, such as mails. For <see cref="eZoneContentsNotifyType.__MAX__"/>, returns the total of all kinds.</summary>
    public int GetAnnounce(eZoneContentsNotifyType kind) =>
        kind == eZoneContentsNotifyType.__MAX__ ? dicNoti.Values.BoundedSum(static count => count) : dicNoti.GetValueOrDefault(kind);

    public void RemoveAnnounce(eZoneContentsNotifyType kind)
    {
        dicNoti.Remove(kind);
        OnRefreshAnnounce(kind, show: false);
    }

    public void OnRefreshAnnounce(eZoneContentsNotifyType kind, bool show)
    {
        var refresh = kind switch
        {
            eZoneContentsNotifyType.Mail => onRefreshAnnounce_Mail,
            eZoneContentsNotifyType.Guild or eZoneContentsNotifyType.GuildApproval => onRefreshAnnounce_Guild,
            eZoneContentsNotifyType.Friend => onRefreshAnnounce_Friend,
            eZoneContentsNotifyType.Auction => onRefreshAnnounce_Auction,
            _ => null,
        };
        refresh?.Invoke(show);
    }

    public void AddUpdateFlag(eZoneContentsNotifyType kind) => dicUpdateFlags.Add(kind);

    public bool GetUpdateFlag(eZoneContentsNotifyType kind) => dicUpdateFlags.Contains(kind);

    public void RemoveUpdateFlag(eZoneContentsNotifyType kind) => dicUpdateFlags.Remove(kind);

    protected override void Dispose(bool disposing) { }

    static int Clamp(long count) => (int)Math.Clamp(count, int.MinValue, int.MaxValue);
}
