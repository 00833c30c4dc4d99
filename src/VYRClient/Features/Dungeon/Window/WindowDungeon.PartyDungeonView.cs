/*
 * Runs the party dungeon tab: one card per dungeon, plus buttons to open, enter or find
 * companions. Init builds the cards once, and each card's select handler updates both the window's
 * selection and this view's _partyDungeonInfo. UpdateView then derives the button states from that
 * selection, the player's level and tickets, and the party. The window calls UpdateView again when
 * a party dungeon opens or closes or the player leaves the party, and passes on the clicks it does
 * not handle itself.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WindowDungeon
{
    /// <summary>The tab of the party dungeons. The party's leader opens a dungeon, and the members enter it.</summary>
    public class PartyDungeonView
    {
        const string OpenKey = "partyDungeonView_btn_open", OpenDisableKey = "partyDungeonView_btn_open_disable";
        const string EnterKey = "partyDungeonView_btn_enter", EnterDisableKey = "partyDungeonView_btn_enter_disable";
        const string MatchKey = "partyDungeonView_btn_match";

        WindowDungeon _parent = null!;
        Btn _openBtn = null!, _enterBtn = null!;
        /// <summary>
        /// The dungeon that the buttons act on. It is null from OnOpen until a card is selected,
        /// and clicks are ignored during that time.
        /// </summary>
        DungeonManager.PartyDungeonInfo? _partyDungeonInfo;

        static string ViewKey => _viewUIEventObjKeyDic[ViewID.PartyDungeonView];

        /// <summary>
        /// Needs the window's UI objects, and must run before a tab is chosen, because opening or
        /// closing this view uses _parent and the buttons.
        /// </summary>
        public void Init(WindowDungeon window)
        {
            _parent = window;
            _openBtn = new Btn(window, OpenKey, OpenDisableKey);
            _enterBtn = new Btn(window, EnterKey, EnterDisableKey);
            DeleteAllCard(GetUIGrid());
            foreach (var info in Manager.partyDungeonInfos.Values)
            {
                var card = CardGrid.Show<ListCardDungeon>(GetUIGrid().Object);
                // Party dungeons have no daily time, cost or dungeon group, so those fields are
                // zero. NullDungeonType marks the record as outside the time-limited types.
                var record = new UIPartyDungeonInfo(info.id, info.nameLocaleKey, info.partyDungeonData.dungeonCardTexture, info.descLocaleKey,
                    info.needMinLevel, info.needMaxLevel, NullDungeonType, dungeonGroupId: 0, enterZoneId: 0, timeGroup: 0, npcZoneId: 0, cost: 0, isHide: false);
                card.SetData(record, showingLimitTime: false, () => PopupDungeonReward.ShowPartyDungeonReward(info, window.ID, ViewKey));
                // The window's selection changes first, which deselects the old card and shows the
                // details. UpdateView comes last because it reads _partyDungeonInfo.
                card.EventSelect = selected =>
                {
                    window.OnSelectCard(selected);
                    _partyDungeonInfo = info;
                    UpdateView();
                };
            }
            GetUIGrid().Reposition();
        }

        public Grid GetUIGrid() => _parent.GetUIEventObjectMust<Grid>("partyDungeonView_grid");

        public void OnOpen()
        {
            _partyDungeonInfo = null;
            UpdateView();
            // The selection runs one tick later, and the player may have changed tabs by then.
            // SelectFirstPartyDungeonCard therefore checks the tab again before it selects
            // anything.
            UIManager.Instance.delayActionProcess.AddTickDelayAction(delayTick: 1, SelectFirstPartyDungeonCard);
        }

        /// <summary>Closes the tab's <see cref="PopupDungeonReward"/>, which listens for this event.</summary>
        public void OnClose() => EventManager.Trigger.UiEventObjListener(_parent.Name, _parent.ID, ViewKey, UiTrigger.UIEventObjEventID.Inactive, arg: null);

        /// <summary>Selects the first dungeon, unless another tab is open.</summary>
        public void SelectFirstPartyDungeonCard()
        {
            if (_parent != null && _parent.IsPartyTab && GetCard(GetUIGrid(), 0) is { } first)
                first.EventSelect?.Invoke(first);
        }

        /// <summary>
        /// Hides both buttons first, so that only the one that fits the selection is set again:
        /// enter for an opened dungeon, open for one that is not opened, and neither without a
        /// selection.
        /// </summary>
        public void UpdateView()
        {
            GetCards<ListCardDungeon>(GetUIGrid()).ForEach(card => card.RefreshInfo());
            _openBtn.Hide();
            _enterBtn.Hide();
            _parent.SetVisible(MatchKey, MayFindCompanions());
            _parent.SetLabel("partyDungeonView_costValue", Manager.GetPartyDungeonTicketCount().ToStringCurrency());
            if (_partyDungeonInfo is { opened: true })
                SetActiveEnterBtn(DungeonManager.CheckPossibleEnterPartyDungeon(_partyDungeonInfo, isFeedbackNotify: false));
            else if (_partyDungeonInfo is not null)
                SetActiveOpenBtn(CheckActiveOpenBtn(isFeedbackNotify: false));
        }

        public void SetActiveOpenBtn(bool isActive) => _openBtn.SetEnable(isActive);
        public void SetActiveEnterBtn(bool isActive) => _enterBtn.SetEnable(isActive);

        /// <summary>
        /// With isFeedbackNotify false this only computes the button state, and with true it can
        /// also tell the player the reason. Without a selected dungeon or a current character it
        /// returns false and gives no reason.
        /// </summary>
        public bool CheckActiveOpenBtn(bool isFeedbackNotify)
        {
            if (_partyDungeonInfo is not { } info || AccountInfo.Instance.GetCurrentCharaceter() is not { } own)
                return false;
            return Toast.Passes(ReasonNotToOpen(info, own), isFeedbackNotify);
        }

        /// <summary>Whether to show the matchmaking button. Hidden for players in a party with others.</summary>
        bool MayFindCompanions() => _partyDungeonInfo is { opened: false } info && AccountInfo.Instance.GetCurrentCharaceter() is { } own
            && ReasonNotToJoin(info, own) is null && !Manager.waitMatch && PartyManager.Instance.MyParty is (null or { charDisplayList.Count: 1 });

        /// <summary>
        /// Only the first failed condition is reported: level and ticket come before party
        /// leadership, and another open party dungeon comes last.
        /// </summary>
        static string? ReasonNotToOpen(DungeonManager.PartyDungeonInfo info, UserCharacter own)
        {
            var reason = ReasonNotToJoin(info, own);
            if (reason is not null)
                return reason;
            if (!PartyManager.Instance.IsPartyMaster(own.name))
                return "UIInstantParty_NoPartyMaster";
            return Manager.IsOtherPartyDungeonOpen(info.id) ? "UIInstantParty_openOverlap" : null;
        }

        static string? ReasonNotToJoin(DungeonManager.PartyDungeonInfo info, UserCharacter own)
        {
            // A maximum of 0 means no upper limit. With a minimum of 30 and a maximum of 0, level
            // 80 passes; with a maximum of 50, level 51 is refused.
            var isAboveMaximum = info.needMaxLevel != 0 && own.level > info.needMaxLevel;
            if (own.level < info.needMinLevel || isAboveMaximum)
                return "UIInstantParty_LevelLimit";
            return Manager.HasPartyDungeonTicket() ? null : "UIInstantParty_TicketEmpty";
        }

        /// <summary>
        /// Receives each click key that is not the window's enter button, so keys that match no
        /// case fall through without effect.
        /// </summary>
        public void OnUIEvent(string key)
        {
            if (_partyDungeonInfo is not { } info)
                return;
            switch (key)
            {
                case MatchKey: ZoneUtil.SendIndunMatching(info.zoneID, raidId: 0); break;
                case OpenKey: Manager.RequestToOpenPartyDungeon(info.zoneID); break;
                case EnterKey when DungeonManager.CheckRequestToEnterPartyDungeon(info): Manager.RequestToEnterPartyDungeon(); break;
                // Shows why the button is disabled. If the reason no longer holds, UpdateView enables the button.
                case OpenDisableKey when CheckActiveOpenBtn(isFeedbackNotify: true):
                case EnterDisableKey when DungeonManager.CheckPossibleEnterPartyDungeon(info, isFeedbackNotify: true): UpdateView(); break;
            }
        }
    }
}
