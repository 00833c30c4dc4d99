using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Stores the player's mails, the selected mail, and the mails with a ticked check box.</summary>
public partial class MailManager : iContents
{
    const int bmTypeNumber = (int)eMailType.BM, CardBatch = 10;

    public readonly List<MailClient> listNormalMail = [], listBMMail = [];

    /// <summary>Ids of the mails with a ticked check box, in the order in which they were ticked.</summary>
    public readonly List<long> listSelectMailIdx = [];

    /// <summary>The last opened tab, set by <see cref="WindowMailBox"/>.</summary>
    public WindowMailBox.eMailUIType mailUIType = WindowMailBox.eMailUIType.None;

    /// <summary>The mail that the player has clicked, set by <see cref="WindowMailBox"/>.</summary>
    public MailClient? selectedMailData;

    /// <summary>Ids of the mails in the last request to take items.</summary>
    public List<long> LettersAskedFor { get; set; } = [];

    /// <summary>Whether the new mail window must still request the mail list.</summary>
    public bool initUI;

    readonly Dictionary<long, MailClient> mapMails = [];
    readonly Dictionary<int, ItemIdCountPair> dicReceiveItem = [];
    ListCardMail? selectedMailCard;

    /// <summary>Whether a request for the mail list waits for its reply.</summary>
    bool sendedPK;

    public static MailManager Instance => ContentsManager.Get<MailManager>(eContentsType.Mail)!;

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (isFirst)
            GetMailListToServer();
    }

    /// <summary>Allows a new request for the mail list, because the reply to a pending one may never come.</summary>
    public override void OnSceneUnload(eSceneType sceneType, int zoneID) => OnListAnswered();

    public void OnListAnswered() => sendedPK = false;

    public void GetMailListToServer()
    {
        // Does nothing while an earlier request waits for its reply.
        if (sendedPK)
            return;
        sendedPK = true;
        ZonePacketHandler.SendMailList();
    }

    /// <summary>Replaces all mails. Known mails keep their objects, because the window stores references to them.</summary>
    public void InitAllMail(List<MailHeader>? headers)
    {
        if (headers is null)
            return;
        var before = new Dictionary<long, MailClient>(mapMails);
        mapMails.Clear();
        listNormalMail.Clear();
        listBMMail.Clear();
        foreach (var header in headers)
        {
            // Reuses the mail's object, also if headers contains the mail twice.
            var mail = GetMailbyIndex(header.idx) ?? before.GetValueOrDefault(header.idx) ?? new MailClient();
            mail.CopyMailData(header);
            mapMails[header.idx] = mail;
            ListOf(mail).Add(mail);
        }
        listSelectMailIdx.RemoveAll(index => !mapMails.ContainsKey(index));
        initUI = false; // the window has its list, and need not request it
        OnListAnswered();
    }

    public void RemoveMailData(List<long> indexes)
    {
        foreach (var index in indexes)
        {
            if (mapMails.Remove(index, out var mail))
                ListOf(mail).Remove(mail);
        }
    }

    [PublicAPI] public void ChangeItemIdInMail(List<long> indexes, int itemId) => indexes.ForEach(index => GetMailbyIndex(index)?.attachedItemId = itemId);

    public void SetReceivedItem(List<ItemIdCountPair> items)
    {
        dicReceiveItem.Clear();
        foreach (var item in items)
            dicReceiveItem.Add(dicReceiveItem.Count, item);
    }

    /// <summary>Shows the items that the player has taken from mails.</summary>
    public void SummaryReceiveItem()
    {
        if (dicReceiveItem.Count > 0)
            PopupMailResult.ShowUI(dicReceiveItem);
    }

    /// <summary>Clears the flag for new mail. False if no new mail was announced since the last call.</summary>
    public bool UpdateFlag()
    {
        var isSet = AnnounceManager.Instance.GetUpdateFlag(eZoneContentsNotifyType.Mail);
        AnnounceManager.Instance.RemoveUpdateFlag(eZoneContentsNotifyType.Mail);
        return isSet;
    }

    public TimeSpan CalculateMailDeadLine(DateTime expireDate) => GameManager.Instance.GetRemainClientTimeSpan(expireDate);

    /// <summary>Whether a mail in the last request to take items has a guild contribution attached.</summary>
    public bool HasContribution => LettersAskedFor.Exists(index => GetMailbyIndex(index)?.attachedItemId == DataManager.Instance.GetConfigConstatant().contributeItemId);

    public int GetMailCount() => mapMails.Count;
    [PublicAPI] public List<MailClient> GetMapMailList() => [.. mapMails.Values];
    public MailClient? GetMailbyIndex(long index) => mapMails.GetValueOrDefault(index);

    public MailClient? GetMailbyOrderIndex(int position) => mailUIType switch
    {
        WindowMailBox.eMailUIType.Normal => listNormalMail.ElementAtOrDefault(position),
        WindowMailBox.eMailUIType.BM => listBMMail.ElementAtOrDefault(position),
        _ => null,
    };

    // In this group of methods, "select" means to tick a mail's check box.

    public void SetSelectMailData(long index) => listSelectMailIdx.Add(index);
    public void RemoveSelectMailData(long index) => listSelectMailIdx.Remove(index);
    public void RemoveSelectMailData() => listSelectMailIdx.Clear();
    public bool IsSelectedMail() => listSelectMailIdx.Count > 0;
    public bool IsSelectedMail(long index) => listSelectMailIdx.Contains(index);
    public bool IsEncloseSelectedMail() => listSelectMailIdx.Exists(index => GetMailbyIndex(index)?.ConfirmEnclosed() == true);
    [PublicAPI] public bool IsEncloseAllMail() => mapMails.Values.Any(mail => mail.ConfirmEnclosed());

    /// <summary>Requests to open the mail with the id <paramref name="index"/>. The window shows it after the reply.</summary>
    public void GetMailDetailtoServerByIndex(long index)
    {
        if (mapMails.ContainsKey(index))
            ZonePacketHandler.SendMailReceive(index);
    }

    /// <summary>Shows a mail after the server's reply, and marks it as read.</summary>
    public void SetMailDetailFromServer(long index)
    {
        if (GetMailbyIndex(index) is not { } mail)
            return;
        if (UIManager.Find<WindowMailBox>() is { } window)
            window.SetMailDetailFromServer(index);
        mail.status = MailClient.Opened;
    }

    public void SendDeleteMail(long index)
    {
        if (mapMails.ContainsKey(index))
            ZonePacketHandler.SendMailDelete([index]);
        else
            // Says that the mail no longer exists.
            PopupHudMessageBox.Show(Localization.Get("UISocialFriendsMsgNoTarget"), showTime: 1, delayTime: 0);
    }

    public void SendDeleteSelectedMail(List<long> indexes) => ZonePacketHandler.SendMailDelete(indexes);

    [PublicAPI] public ListCardMail? GetSelectedMailCard() => selectedMailCard;

    /// <summary>Highlights a card instead of the previous one; null removes the highlight.</summary>
    public void SelectMailCard(ListCardMail? card)
    {
        if (selectedMailCard != null)
            selectedMailCard.DeselectCard();
        selectedMailCard = card;
        if (card != null)
            card.SelectCard();
    }

    public ListCardMail? CreateMailCard(string path) => PopMailCard<ListCardMail>(path);

    /// <summary>Returns a card from the pool; null if <paramref name="path"/> is not LISTCARD_MAIL.</summary>
    public T? PopMailCard<T>(string path) where T : UICard
    {
        if (path != UIName.LISTCARD_MAIL)
            return null;
        CardPool.Create<ListCardMail>(CardBatch, static card => card.PushCard());
        return ResourceManager.PopType<ListCardMail>() as T;
    }

    public string GetSenderString(eMailType type) => type switch
    {
        eMailType.System => Localization.Get("MailSenderSystem")!,
        eMailType.GM => Localization.Get("MailSenderGM")!,
        eMailType.BM => Localization.Get("UIBuy")!, // purchases from the cash shop
        _ => "",
    };

    [PublicAPI]
    public string GetSenderString(WindowMailBox.eMailSortType type) => type switch
    {
        WindowMailBox.eMailSortType.Total => Localization.Get("UITotal")!,
        WindowMailBox.eMailSortType.System => GetSenderString(eMailType.System),
        WindowMailBox.eMailSortType.GM => GetSenderString(eMailType.GM),
        _ => "",
    };

    [PublicAPI]
    public string GetSenderNameColor(eMailType type) =>
        type switch { eMailType.User => "[dddddd]", eMailType.System => "[ff7e00]", eMailType.GM => "[00ff78]", _ => "" };
    [PublicAPI] public string GetMailTitleColor(eMailType type) => GetSenderNameColor(type);

    List<MailClient> ListOf(MailClient mail) => mail.mailType == bmTypeNumber ? listBMMail : listNormalMail;
}
