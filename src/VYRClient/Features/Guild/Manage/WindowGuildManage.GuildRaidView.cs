/*
 * Draws the guild raid page and handles its clicks for the guild management window. The
 * constructor collects the reward cards, side cards and button pairs, then selects the first side
 * card. Choosing a side card leads to SetView, which stores the raid and redraws the labels,
 * picture, rewards and button from it; UpdateView repeats this for the stored raid. Clicks reach
 * OnUIEvent, which reads the same stored raid and either explains a refusal or sends a request.
 * Opening runs through Open and SendOpen, which check the material before and after stacks are
 * combined.
 */
using Engine;
using VYRShareLib;
using static VYRClient.GuildRaidManager;

namespace VYRClient;

public partial class WindowGuildManage
{
    /// <summary>The page for guild raids. The guild's master opens a raid, and the members enter it.</summary>
    public class GuildRaidView
    {
        /// <summary>
        /// Only chooses the text of the state label; ShowAction decides separately which button is
        /// shown and whether it is enabled.
        /// </summary>
        public enum State { Openable, Enterable, CannotEnter }
        public enum ExclusiveBtnID { Enter, Open }

        /// <summary>
        /// Each button has one key for its enabled form and one for its disabled form, so OnUIEvent
        /// can tell from the key whether to act or to explain a refusal.
        /// </summary>
        const string EnterBtnUIEventKey = "guildRaid_enterBtn", EnterDisableBtnUIEventKey = "guildRaid_enterBtn_disable";
        const string OpenBtnUIEventKey = "guildRaid_openBtn", OpenDisableBtnUIEventKey = "guildRaid_openBtn_disable";
        const string MonsterImgUIEventKey = "guildRaid_monsterImg";

        readonly WindowGuildManage _parent;
        readonly List<CardItem> _rewardItemCards = [];
        readonly List<CardRaidMenuSide> _sideCards = [];
        readonly Dictionary<ExclusiveBtnID, Btn> _exclusiveBtnDic;
        /// <summary>
        /// The raid on display, or null when there is none. Redraws and clicks both use it, so a
        /// click applies to the raid that the player sees.
        /// </summary>
        GuildRaidInfo? _guildRaidInfo;

        public GuildRaidView(WindowGuildManage parent)
        {
            _parent = parent;
            for (var i = 1; i <= MaxGuildRaidRewardItemCount; i++)
            {
                // The keys count from 1 but the list from 0, so "guildraid_rewarditem1" shows the
                // reward at index 0.
                var card = CardItem.CreateItemCard(parent.GetUIEventObject($"guildraid_rewarditem{i}")!.Object)!;
                card.SetPossibleTooltip(true);
                _rewardItemCards.Add(card);
            }
            parent.FillFromTop("guildraid_side_card_grid", Raids.guildRaidInfoDic.Values.ToList(), grid => CardGrid.Show<CardRaidMenuSide>(grid),
                (card, raid) =>
                {
                    card.Reset(parent, raid.raidID, raid.uiBtnLabelText);
                    _sideCards.Add(card);
                });
            _exclusiveBtnDic = new()
            {
                [ExclusiveBtnID.Enter] = new(parent, EnterBtnUIEventKey, EnterDisableBtnUIEventKey),
                [ExclusiveBtnID.Open] = new(parent, OpenBtnUIEventKey, OpenDisableBtnUIEventKey),
            };
            // This must stay last, because SetView already uses the reward cards and the button
            // dictionary. The first side card exists here only if the grid has run its callback by
            // now.
            if (_sideCards.Count > 0)
                OnCardRaidMenuSide(_sideCards[0]);
            else
                SetView(raid: null);
        }

        static GuildRaidManager Raids => GuildRaidManager.instance;

        public void UpdateView() => SetView(_guildRaidInfo);
        public void SetGuildRaidAllClose() => UpdateView();

        /// <summary>
        /// Redraws only if the opened raid is on display. Another raid needs no redraw here, since
        /// SetView reads isOpen again when its card is chosen.
        /// </summary>
        public void OnGuildRaidOpen(int guildRaidID)
        {
            if (_guildRaidInfo?.raidID == guildRaidID)
                UpdateView();
        }

        public void OnCardRaidMenuSide(CardRaidMenuSide card)
        {
            _sideCards.ForEach(side => side.SetPressedBtn(side == card));
            // An ID that is missing from the dictionary gives null, which SetView draws as an
            // empty page with a disabled button.
            SetView(Raids.guildRaidInfoDic.GetValueOrDefault(card.guildRaidID));
        }

        public void SetView(GuildRaidInfo? raid)
        {
            _guildRaidInfo = raid;
            var ui = _parent;
            var maxClears = raid is null ? 0 : maxClearableCount;
            var clearsLeft = Raids.GetPossibleClearCount();
            // Stays null without a raid or when the raid's material ID is 0. The name below is
            // then empty and the count 0, and a material that is not null implies that raid is not
            // null either.
            var material = raid is { materialItemID: not 0 } ? DataManager.Instance.GetItemData(raid.materialItemID) : null;
            ui.SetLabel("guildraid_need_contribution_label", Localization.Format("GuildRaidNeedAttribution", UITables.Constants?.guildRaidEnterContribute));
            // Shows the clears used, not those left: with 3 allowed and 1 left it shows 2. Without
            // a raid the maximum is 0, so the subtraction can go below zero and is cut off at 0.
            ui.SetLabel("guildraid_clear_num", $"{Math.Max(0, maxClears - clearsLeft):#,0}");
            ui.SetLabel("guildraid_max_clearable_num", $"/{maxClears:#,0}");
            ui.SetLabel("guildraid_info_questDesc", raid?.raidInfoDesc ?? "");
            // Scrolls back to the top, because the view may still be scrolled down from the
            // previous raid's description.
            ui.GetUIEventObjectMust<ScrollView>("scr_raidinfo").ResetPosition();
            ui.SetLabel("guildraid_monster_level", $"{raid?.raidMonsterLevel ?? 0}");
            ui.SetLabel("guildraid_monster_name", raid?.raidMonsterName ?? "");
            ui.SetLabel("guildraid_need_guild_level_label", Localization.Format("GuildRaidNeedGuildLevel", raid?.requirGuildLevelForJoin ?? 0, GuildRaidInfo.RequirGuildMasterLevelForOpen));
            ui.SetLabel("guildraid_need_material_itemName_label", material is null ? "" : ItemUtil.GetItemName(material));
            ui.SetLabel("guildraid_need_material_itemCount_label", $"{(material is null ? 0 : raid!.materialItemCount)}");
            ui.SetLabel("guildraid_enter_state_label", "- " + Localization.Get(StateOf(raid, clearsLeft) switch
            {
                State.Openable => "GuildRaidCanOpen",
                State.Enterable => "GuildRaidCanEnter",
                _ => "GuildRaidCanNotEnter",
            }));
            // Hides the picture when the raid has none; otherwise the previous raid's texture
            // would stay visible.
            ui.SetVisible(MonsterImgUIEventKey, raid?.monsterImgPath is not null);
            if (raid?.monsterImgPath is { } picture)
                ui.SetTexture(MonsterImgUIEventKey, picture);
            ShowRewards(raid);
            ShowAction(raid, hasClearsLeft: clearsLeft > 0);
        }

        public void OnUIEvent(string key, UIEventType type)
        {
            // Without a raid on display every click is dropped, including the one for the reward
            // probabilities.
            if (type != UIEventType.Click || _guildRaidInfo is not { } raid)
                return;
            // The guards run from top to bottom, so a disabled open button gives only the first
            // reason that applies: used-up clears, then the current zone, then the guild's level.
            // If no guard matches, the click does nothing.
            switch (key)
            {
                case OpenBtnUIEventKey: Open(raid); break;
                case OpenDisableBtnUIEventKey when Raids.GetPossibleClearCount() == 0: Refuse("GuildRaidNotEnough"); break;
                case OpenDisableBtnUIEventKey when IsGuildRaidZoneCurrentZone(): Refuse("UIGuildRaidMsg11"); break;
                // Without a guild the level is null and the comparison is false, so this message
                // is not shown.
                case OpenDisableBtnUIEventKey when Guilds.MyGuild?.level < raid.requirGuildLevelForJoin: Refuse("GuildRaidNotEnoughGuildLevel"); break;
                case EnterBtnUIEventKey when Raids.CheckValidRequestToServerOfEnterGuildRaid(raid): Raids.RequestToServerOfEnterGuildRaid(raid); break;
                case EnterDisableBtnUIEventKey: Raids.CheckValidRequestToServerOfEnterGuildRaid(raid); break; // shows the reason
                case "btn_probabilityinfo_raid": ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.GuildRaidReward); break;
            }
        }

        static State StateOf(GuildRaidInfo? raid, int clearsLeft)
        {
            // raid is null if the table has no raids.
            if (raid is null)
                return State.Openable;
            // Comes before the isOpen test, so an open raid reads as not enterable once no clears
            // are left.
            if (clearsLeft == 0)
                return State.CannotEnter;
            return raid.isOpen ? State.Enterable : State.Openable;
        }

        static void Refuse(string textKey) => PopUpMessageBox.Show(title: "", Localization.Get(textKey), PopUpMessageBox.ePopupType.Ok);

        /// <summary>
        /// Material ID 0 means that the raid costs no item. Otherwise the count over the inventory
        /// must reach the price; having exactly enough passes.
        /// </summary>
        static bool HasMaterial(GuildRaidInfo raid) =>
            raid.materialItemID == 0 || InventoryManager.instance.GetItemHaveCount_byItemId(raid.materialItemID) >= raid.materialItemCount;

        static Item? BiggestStack(GuildRaidInfo raid) => raid.materialItemID == 0 ? null : InventoryManager.instance.GetBiggestCountItem(raid.materialItemID);

        /// <summary>
        /// Stops at the first failed check and shows its message. The open command names a single
        /// stack, so material spread over several must be combined first: with a price of 100 and
        /// stacks of 60 and 50, HasMaterial passes with 110, but the biggest stack is too small, so
        /// SendOpen waits for the combine callback.
        /// </summary>
        static void Open(GuildRaidInfo raid)
        {
            if (!HasMaterial(raid))
                Refuse("GuildRaidNotEnoughItem");
            else if (ZonePlayer.Instance.PCLevel < GuildRaidInfo.RequirGuildMasterLevelForOpen)
                Refuse("GuildRaidNotEnoughLevel");
            else if (IsOpenedAnyGuildRaid())
                Refuse("GuildRaidMoreRaid");
            else if (ManorManager.instance.TryGetMyEntryOrOwnManorID(out var manorID) && ManorManager.instance.IsBattleEnterTime(manorID))
                Refuse("GuildRaidMoreManor");
            else if (BiggestStack(raid)?.count < raid.materialItemCount)
                ZonePacketHandler.SendItemCombine(() => SendOpen(raid));
            else
                SendOpen(raid);
        }

        /// <summary>
        /// Checks the material and looks up the biggest stack again, because both may have changed
        /// by the time the combine callback runs. Sends 0 as the item when there is no stack to
        /// name.
        /// </summary>
        static void SendOpen(GuildRaidInfo raid)
        {
            if (HasMaterial(raid))
                ZonePacketHandler.SendGuildCommandGuildRaidOpen(raid.raidZoneID, BiggestStack(raid)?.mId ?? 0);
        }

        void ShowRewards(GuildRaidInfo? raid)
        {
            foreach (var (i, card) in _rewardItemCards.Index())
            {
                // A missing raid or an index past the end of the list gives 0, which hides the
                // card. With two rewards, cards 0 and 1 are shown and the other four hidden.
                var itemId = raid?.rewardItemIDs.ElementAtOrDefault(i) ?? 0;
                card.Object.SetActive(itemId > 0);
                if (itemId > 0)
                    card.SetItemDetail(DataManager.Instance.GetItemData(itemId), (int)raid!.rewardItemCounts.ElementAtOrDefault(i), isShowBG: false);
            }
        }

        /// <summary>Shows the button to open or enter the raid. Only the master can open it.</summary>
        /// <param name="raid">raid to open or enter; null to show a disabled button</param>
        void ShowAction(GuildRaidInfo? raid, bool hasClearsLeft)
        {
            var shown = ExclusiveBtnID.Open;
            var isEnabled = false;
            // Members who are not the master get the enter button even for a closed raid, but
            // disabled.
            if (raid is not null && !Guilds.IsMaster())
            {
                shown = ExclusiveBtnID.Enter;
                isEnabled = raid.isOpen && hasClearsLeft;
            }
            else if (raid is { isOpen: true })
            {
                shown = ExclusiveBtnID.Enter;
                isEnabled = true; // without clears left, a click shows the reason
            }
            else if (raid is not null)
            {
                // Without a guild the level is null, so the comparison is false and the button
                // stays disabled.
                isEnabled = hasClearsLeft && Guilds.MyGuild?.level >= raid.requirGuildLevelForJoin;
            }
            // Hides both pairs first, so that the button from the previous raid does not stay
            // beside the new one.
            foreach (var pair in _exclusiveBtnDic.Values)
                pair.Hide();
            _exclusiveBtnDic[shown].Show();
            // Being in the raid zone overrides the choice above and disables either button.
            _exclusiveBtnDic[shown].SetEnable(isEnabled && !IsGuildRaidZoneCurrentZone());
        }
    }
}
