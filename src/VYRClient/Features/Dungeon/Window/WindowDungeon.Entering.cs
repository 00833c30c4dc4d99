using Engine;
using VYRShareLib;

namespace VYRClient;

// Teleports to the NPCs of time-limited dungeons, and sells dungeon time.
public partial class WindowDungeon
{
    const int ResetHour = 5;

    Btn _enterBtn = null!;

    /// <summary>Runs first when the enter button is clicked. Returns true to skip the button's normal action.</summary>
    Func<bool>? _onOverrideTimeLimitDungeonEnterBtn;

    /// <summary>Whether a zone is a time-limited dungeon that the player's class may enter. If the class may not, shows the reason.</summary>
    public static bool CheckAwakedCondition(int zoneId) => DataManager.Instance.loaderZoneSetting.GetTimeLimitGroupDataByZoneID(zoneId) is { } group
        && Toast.Passes(ListCardDungeon.ReasonNotToEnter(group, "UI_Zone_Awaked_error", "UI_Zone_NotAwaked_error"));

    void ResetEnterBtn()
    {
        _enterBtn.SetEnable(!IsSpecializationDungeonType());
        SetVisible("group_cost_label", !IsSpecializationDungeonType());
        SetVisible("tip_label_LimitDungeon", IsSpecializationDungeonType());
        if (IsSpecializationDungeonType())
            SetSpecializationTimeLimitDungeonEnterBtn(isBuyMode: false);
        else
            SetCommonTimeLimitDungeonEnterBtn();
    }

    void SetCommonTimeLimitDungeonEnterBtn()
    {
        _onOverrideTimeLimitDungeonEnterBtn = null;
        _enterBtn.ChangeBtnLabel(Localization.Get("UIDungeon_button")!);
    }

    void SetSpecializationTimeLimitDungeonEnterBtn(bool isBuyMode)
    {
        _onOverrideTimeLimitDungeonEnterBtn = isBuyMode ? SpecializationTimeLimitDungeonEnterBtnOverrideProcess : null;
        _enterBtn.ChangeBtnLabel(Localization.Get(isBuyMode ? "UI_Dungeon_UI_Text_2" : "UIInstantEnter")!);
    }

    void OnSelectTimeLimitDungeonCard(UICard card)
    {
        OnSelectCard(card); // sets selectCard and selectData
        if (selectCard == null || selectData is null)
            return;
        SetLabel("lbl_cost", selectData.cost.ToStringCurrency());
        // Updates the enter button only in the specialization tab, where it depends on the selected dungeon.
        if (!IsSpecializationDungeonType())
            return;
        var fits = !selectData.IsLackLevel(DungeonUtil.OwnLevel);
        _enterBtn.SetEnable(fits);
        SetSpecializationTimeLimitDungeonEnterBtn(isBuyMode: fits && selectCard.GetRemainTime() <= TimeSpan.Zero);
    }

    void OnBtnEnter()
    {
        var isHandled = _onOverrideTimeLimitDungeonEnterBtn?.Invoke() == true;
        if (isHandled)
            return;
        var reason = selectCard == null ? "UIDungeonNoSelect"
            : selectData is null ? "UIDungeonNotFindData"
            : DungeonUtil.OwnLevel < selectData.enterMinLevel ? "Colosseum_LvCheck_Msg"
            : selectData.IsLackLevel(DungeonUtil.OwnLevel) ? "Dungeon_RequiredLvLimit_MSG" // the level is too high: the line above has checked the minimum
            : Wallet.Gold < selectData.cost ? "UIDungeonNoGold"
            : selectData.remainTime <= 0 ? "UIInstantDungeonEnterFail"
            : null;
        if (!Toast.Passes(reason) || selectData is null || !CheckAwakedCondition(selectData.enterZoneId))
            return;
        EnterDungeon(selectData);
        Hide();
    }

    void EnterDungeon(UIDungeonInfo dungeon)
    {
        if (ZonePlayer.Instance.IsBattleState && !UIManager.Instance.isOnTutorial)
        {
            PopupHudMessageBox.ShowCannotDoThatInBattle();
            return;
        }
        var isForbiddenForGuest = !_isTutorialMode && DungeonManager.CheckImpossibleEnterAboutGuestAccountAllow(dungeon.enterZoneId);
        if (isForbiddenForGuest)
            return;
        var mayEnterAtOnce = DungeonManager.CheckEnterAbout15AgeAccountAllow(dungeon.enterZoneId, Go);
        if (mayEnterAtOnce)
            Go();

        // The server teleports the player to the NPC of this dungeon group.
        void Go() => Manager.SendMoveToNPC(eZoneMoveType.ToTimeNpc, dungeon.dungeonGroupId);
    }

    /// <summary>Offers more time for the dungeon. False if the enter button should run its normal action.</summary>
    bool SpecializationTimeLimitDungeonEnterBtnOverrideProcess()
    {
        var now = GameManager.Instance.GetServerLocalTime();
        var zones = DataManager.Instance.loaderZoneSetting;
        // Players cannot buy more dungeon time in the last hour before the daily reset.
        if (ETCUtils.GetNextDailyResetTime(now, ResetHour) - now < TimeSpan.FromHours(1))
        {
            Toast.Say("UI_Dungeon_UI_Text_7");
            return true;
        }
        if (selectData is not { enterZoneId: var zoneId } || zones.GetTimeLimitGroupDataByZoneID(zoneId) is not { } group)
            return false;
        var boughtCount = Manager.FindUITimeLimitZone(group.timeGroupId)?.buyCount ?? 0;
        // Gets the price that is valid for every purchase. Its table row has enterCount 0.
        var unlimited = zones.GetAddEnterDungeonData(group.addEnterGroupId, enterCount: 0);
        var next = zones.GetAddEnterDungeonData(group.addEnterGroupId, boughtCount + 1);
        if (Array.Find([unlimited, next], CanPay) is { } price)
            PopupDungeonPrice.Show(price.enterCountNeedItemId, price.enterCountNeedItemCount, () => Buy(group.timeGroupId, zoneId));
        else if (next is null)
            Toast.Say("UI_Dungeon_UI_Text_8"); // "You cannot buy any more dungeon time today."
        else
            return false; // the normal action shows that no time is left
        return true;
    }

    static bool CanPay(AddEnterDungeonData? price) =>
        price is not null && UITables.ItemData(price.enterCountNeedItemId) is { } item && Wallet.Owned(item) >= price.enterCountNeedItemCount;

    /// <summary>Buys more dungeon time. If the purchase succeeds, then runs the enter button's action.</summary>
    void Buy(int timeGroupId, int zoneId) => NetworkManager.Instance.SendPacket(
        new CS_Zone_TimeLimit_Buy { timeGroupId = timeGroupId }, new SC_Zone_TimeLimit_Buy().PacketType, reply =>
        {
            if (((SC_Zone_TimeLimit_Buy)reply).result != eCommonResult.Success || UIManager.Shown<WindowDungeon>() != this)
                return;
            // Finds the dungeon's card again, because the server's reply has refilled the list.
            if (listTimeLimitDungeonCard.Find(card => card.data?.enterZoneId == zoneId) is not { } bought)
                return;
            OnSelectTimeLimitDungeonCard(bought);
            OnBtnEnter();
        }, PacketHook.ExtendRemoveType.Onece);
}
