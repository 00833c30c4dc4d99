/*
 * Shows the mails of the chosen tab and fills the detail area from the selected mail. Choosing a
 * tab runs OnTabSide and RefreshList, which requests a new list if needed and draws the held mails
 * through RefreshUI. Server answers call RefreshUI again, so it must cope with mails that have
 * vanished since the last call. The mails and the selection live in MailManager, while the window
 * keeps only the open tab, its current list and the mail in detail. OnDisableUI resets both sides,
 * so that the next opening starts without a selection.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The mail box: a list of normal mails or purchases, and the selected mail beside the list.</summary>
[OptionalKeys("btn_checkalloff", "btn_checkallon", "spr_optionBg", "spr_arrow_up", "spr_arrow_down")]
public partial class WindowMailBox : UIWindow
{
    /// <summary>
    /// Normal and BM double as tab indexes, so their values 0 and 1 must match the order of the
    /// labels given to SetTab and the indexes given to ShowBadge. None is -1 and matches no tab.
    /// </summary>
    public enum eMailUIType { None = -1, Normal, BM }
    public enum eMailReceiveType { None, Select, Total }
    public enum eMailSortType { None, Total, System, GM }

    /// <summary>Optional filter by sender; null by default.</summary>
    public CardMailSort? sortCard;
    readonly List<ListCardMail> listMailCard = [];
    eMailUIType mailUITab = eMailUIType.None;
    /// <summary>
    /// RefreshUI reassigns this list. The grid reads it through a callback, so its count follows
    /// each assignment.
    /// </summary>
    List<MailClient> listCurrentMail = [];
    MailClient? detailMail;
    CardItem itemCard = null!;
    UIReuseGrid gridReuse = null!;
    PopupMenuSide? popupMenuSide;

    /// <summary>Sets the mail that shows beside the list; null for none.</summary>
    public MailClient? DETAIL_MAIL
    {
        set
        {
            // The field must be set first, because both refresh methods read it and not the value.
            detailMail = value;
            RefreshMailDetailData();
            RefreshEnclosedItem();
        }
    }

    static MailManager Box => MailManager.Instance;

    public void HideDetail() => DETAIL_MAIL = null;

    [PublicAPI] public eMailUIType GetCurrentTap() => mailUITab;
    /// <summary>
    /// Looks only at the mails of the list that RefreshUI chose last, not at the other tab.
    /// </summary>
    public bool IsEncloseAllMail() => listCurrentMail.Exists(mail => mail.ConfirmEnclosed());
    /// <summary>
    /// A true result tells the compiler that detailMail is not null, which RefreshEnclosedItem
    /// relies on to read it without a check.
    /// </summary>
    [MemberNotNullWhen(true, nameof(detailMail))]
    public bool IsEnclosedCurrentMail() => detailMail is { enclosedItem: not null, status: not MailClient.Emptied };
    public void RefreshCount() => SetLabel("lbl_curmail", $"{Box.GetMailCount()}");
    [PublicAPI] public void AllDeselectUI() => listMailCard.ForEach(card => card.VisibleCheckBtn(isChecked: false));

    /// <summary>Updates the list and the tabs' badges, and clears the menu's badge for new mail.</summary>
    public void RefreshUI()
    {
        // Skips the update while this window is hidden, because another window may use the tab bar.
        if (!Object.ActiveInHierarchy)
            return;
        // The list must be chosen before the grid and the labels below read it. Any tab other than
        // BM, even None, gives the normal mails.
        listCurrentMail = mailUITab == eMailUIType.BM ? Box.listBMMail : Box.listNormalMail;
        // The mail beside the list may have left the box, for example after a delete answer, so
        // its details must go too.
        if (detailMail is not null && Box.GetMailbyIndex(detailMail.idx) is null)
            HideDetail();
        gridReuse.updateflag = true; // the grid counts the mails again
        gridReuse.UpdateAllCellData();
        SetVisible("obj_empty", listCurrentMail.Count == 0);
        // The hint needs mails to choose from. With 3 mails and none shown, the hint appears and
        // obj_empty stays hidden; with 0 mails it is the other way round.
        SetVisible("obj_hint", detailMail is null && listCurrentMail.Count > 0);
        RefreshCount();
        RefreshBadges();
    }

    /// <summary>Hides the mail beside the list, and updates the list.</summary>
    [PublicAPI]
    public void RefreshCategory()
    {
        // Unlike OnTabSide, this reloads the list even if the tab has not changed.
        HideDetail();
        RefreshList();
    }

    /// <summary>
    /// The badges stay off only until the next RefreshUI, which sets them again from the mail
    /// counts.
    /// </summary>
    [PublicAPI] public void DeleteBadge() => ShowBadges(onNormal: false, onPurchases: false);

    [PublicAPI]
    public void ResetMailListBtn()
    {
        SetVisible("btn_checkalloff", true);
        SetVisible("btn_checkallon", false);
    }

    /// <summary>Shows or hides the filter by sender.</summary>
    [PublicAPI]
    public void ShowSort()
    {
        if (sortCard == null)
            return;
        // Reads the state before Show or Hide can change it, so that the arrows and the background
        // match the new state.
        var opens = !sortCard.IsShow;
        if (opens)
            sortCard.Show();
        else
            sortCard.Hide();
        SetVisible("spr_optionBg", opens);
        SetVisible("spr_arrow_up", opens);
        SetVisible("spr_arrow_down", !opens);
    }

    /// <summary>
    /// An index that is not in the box leaves the mail already shown in place, because
    /// ShowDetailMailCard ignores null.
    /// </summary>
    public void SetMailDetailFromServer(long index) => ShowDetailMailCard(Box.GetMailbyIndex(index));

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, fromUI: this, exceptTypes: null);
        // Sets deleteOwner, so that closing the top bar also deletes this window.
        PopupTopbar.SetTopBar(Localization.Get("UIMail")!, ID, showMenuTab: false, eWebGuideType.Mail, flushMemory: true, deleteOwner: true);
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        // Without the side menu no tab is chosen, so the list is not loaded here.
        if (popupMenuSide == null)
            return;
        // The order of the labels sets the index that OnTabSide receives: 0 for Normal and 1 for
        // BM.
        popupMenuSide.SetTab([Localization.Get("UIMail")!, Localization.Get("UIBuy")!], uiNames: null, OnTabSide);
        HideDetail();
        popupMenuSide.ChangeToggle((int)eMailUIType.Normal);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterMail);
    }

    public override void OnDisableUI()
    {
        // Without this reset, OnTabSide would take the Normal tab of the next opening for the tab
        // already open, and would skip loading its list.
        mailUITab = eMailUIType.None;
        // The window may close within the pause after a click, so clicks are allowed again for the
        // next opening.
        canClick = true;
        // While the game quits, the managers used below may already be gone. The two resets above
        // need none of them.
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || !ContentsManager.IsInstall)
            return;
        Box.RemoveSelectMailData();
        Box.SelectMailCard(card: null);
        Box.selectedMailData = null;
        UIManager.Instance.RemoveStack(ID);
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        if (sortCard != null)
            sortCard.Hide();
        UIManager.Hide<PopupMailResult>();
        // An open question about taking items refers to the checked mails, which were unchecked
        // above, so it closes with the window.
        if (UIManager.Find<PopupResultConfirm>() is { } question)
            question.OnBtnClose();
    }

    protected override void OnInit()
    {
        Box.initUI = true; // the first RefreshList then requests the list
        itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_slot")!.Object)!;
        // Reads itemData at the time of the long click, so the popup shows the item of the mail
        // open then and not the one at creation.
        itemCard.EventLongClick = _ => PopupDetailInfoItem.Shared.SetItem(itemCard.itemData, character: null);
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("grid_mail");
        gridReuse.Fill(() => listCurrentMail.Count, parent =>
        {
            var card = Box.CreateMailCard(UIName.LISTCARD_MAIL)!;
            AddChild2(parent, card.Object);
            // The handler keeps the card and not a mail. OnSelectMailCard reads card.MAIL when the
            // click comes, so a card that the grid reuses for another mail needs no new handler.
            card.EventSelect = _ => OnSelectMailCard(card);
            listMailCard.Add(card);
            return card;
        });
    }

    void OnTabSide(int index)
    {
        // Ignores the tab that is already open. After opening, mailUITab is -1, so index 0 passes;
        // a second 0 returns here.
        if (mailUITab == (eMailUIType)index)
            return;
        mailUITab = (eMailUIType)index;
        Box.mailUIType = mailUITab;
        RefreshList();
    }

    void RefreshList()
    {
        var hasNewMail = Box.UpdateFlag();
        var isFirstRefresh = Box.initUI;
        // The code does not wait for the answer. RefreshUI below draws the mails already held, and
        // Process_SC_MAIL_LIST calls it again when the new list arrives.
        if (hasNewMail || isFirstRefresh)
            Box.GetMailListToServer();
        Box.initUI = false;
        RefreshUI();
        // Only a reload of the list goes back to the top. RefreshUI leaves the position out,
        // because it also runs after server answers, when the player may have scrolled down.
        gridReuse.SetPosition(0);
    }

    void ShowBadges(bool onNormal, bool onPurchases)
    {
        // The menu is null until OnEnableUI has opened it, and stays null if that fails.
        if (popupMenuSide == null)
            return;
        popupMenuSide.ShowBadge((int)eMailUIType.Normal, onNormal);
        popupMenuSide.ShowBadge((int)eMailUIType.BM, onPurchases);
    }

    void RefreshBadges()
    {
        // A badge means that the tab holds at least one mail, whether or not it has been read.
        ShowBadges(Box.listNormalMail.Count > 0, Box.listBMMail.Count > 0);
        if (AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Mail) > 0)
            AnnounceManager.Instance.RemoveAnnounce(eZoneContentsNotifyType.Mail);
    }

    void OnSelectMailCard(ListCardMail card)
    {
        Box.SelectMailCard(card);
        Box.selectedMailData = card.MAIL;
        // A card without a mail still becomes the selected card and sets selectedMailData to null,
        // but the details stay as they are.
        if (Box.selectedMailData is not { } mail)
            return;
        // Shows the mail at once if its status is Opened. Otherwise, requests it from the server first.
        if (mail.status == MailClient.Opened)
            ShowDetailMailCard(mail);
        else
            Box.GetMailDetailtoServerByIndex(mail.idx);
    }

    /// <summary>
    /// Null is ignored here, so a failed lookup can't clear the details. HideDetail is the way to
    /// clear them.
    /// </summary>
    void ShowDetailMailCard(MailClient? mail)
    {
        if (mail is not null)
            DETAIL_MAIL = mail;
    }

    void RefreshMailDetailData()
    {
        SetVisible("obj_detail", detailMail is not null);
        // Repeats the rule from RefreshUI, because selecting a mail changes the details without a
        // call to RefreshUI.
        SetVisible("obj_hint", detailMail is null && listCurrentMail.Count > 0);
        SetLabel("lbl_sender", detailMail?.SenderText);
        SetLabel("lbl_title", detailMail?.TitleText);
        SetLabel("lbl_contents", detailMail?.ContentsText);
        SetLabel("lbl_maildetailtype", detailMail?.TypeText);
    }

    void RefreshEnclosedItem()
    {
        // A mail with the status Emptied gives null even if enclosedItem is still set, so an item
        // that was taken no longer shows.
        var row = IsEnclosedCurrentMail() ? detailMail.enclosedItem : null;
        SetVisible("obj_enclosed", row is not null);
        itemCard.ShowItem(row, detailMail?.attachedItemCount ?? 0);
        SetLabel("lbl_itemName", row is null ? "" : ItemUtil.GetItemName(row).Trim());
    }
}
