using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the screens of dungeons, raids and the colosseum do alike.</summary>
public static class DungeonUtil
{
    /// <summary>What the boxes carry that ask whether to leave.</summary>
    static readonly object Leaving = new();

    public static ZoneSettingData? CurrentZone => ZoneManager.IsInstall ? ZoneManager.Instance.GetCurrentZoneSettingData() : null;

    /// <summary>0 without a player.</summary>
    public static int OwnLevel => ZonePlayer.IsInstall ? ZonePlayer.Instance.PCLevel : 0;

    public static bool IsFallen => !ZonePlayer.IsInstall || ZonePlayer.OwnCharacter is not { } own || own.GetCharacterAi().IsDead();

    static bool IsPartyHere => CurrentZone is { } zone && PartyManager.Instance.MyParty is { } party
        && (zone.IsPartyDungeon() || party.charDisplayList.Exists(member => !PartyManager.Instance.IsMe(member.name) && member.zoneId == zone.zoneId));

    /// <summary>What leaving costs here, by whichever way. None where the player can come back to all that he leaves, or has won.</summary>
    public static string? CostOfLeaving => Localization.Get(CurrentZone switch
    {
        _ when ZonePlayer.IsInstall && ZonePlayer.Instance.HasWonDungeon => null,
        { } zone when zone.IsSoloEventDungeon() => "EventSoloDungeon_EnterPopupWarning",
        { } zone when zone.IsColosseumDungeon() =>
            ColosseumManager.instance.CurrentState > ColosseumManager.eColosseumState.Ready ? "Colosseum_EnterPopupWarning2" : "Colosseum_EnterPopupWarning",
        { } zone when zone.IsWorldBossRaidDungeon() => WorldRaidManager.instance.TimeInfo.IsReady ? null : "UI_WorldBossRaid_Exit_Title2",
        { zoneType: ZoneSettingData.eZoneType.InstantDungeon or ZoneSettingData.eZoneType.ScenarioDungeon } zone when !zone.IsGuildRaidDungeon() => "Dungeon_CostOfLeaving",
        _ => null,
    });

    /// <summary>The name of a character's row; empty without one.</summary>
    public static string NameOf(int characterId) => Localization.Get(DataManager.Instance.GetCharacterStatData(characterId)?.Base?.name) ?? "";

    public static void ShowHudWidgets(bool isShown)
    {
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || UIZoneHUD.GetInstance() is not { } hud)
            return;
        if (isShown)
            hud.ShowWidgetUI();
        else
            hud.HideWidgetUI();
    }

    /// <summary>What a zone gives the player's class, if that is exactly one thing.</summary>
    public static RewardData? OnlyReward(ZoneSettingData zone) =>
        ZonePlayer.OwnCharacter is { } own
        && DataManager.Instance.GetRewardArray(zone.GetRewardGroupId(), CharacterUtil.GetCharacterClassType(own.GetCharacterAi().charId)) is [var only] ? only : null;

    /// <summary>Writes under a question whose yes takes the player out of this zone what that costs.</summary>
    public static PopUpMessageBox? NameCost(PopUpMessageBox? question)
    {
        if (question != null && CostOfLeaving is { } cost)
            question.SetBottomLine(cost);
        return question;
    }

    /// <summary>For a way out by an item: where the dungeon's own exit asks first, this does too.</summary>
    public static void AskToLeave(Action leave)
    {
        var type = CurrentZone?.zoneType;
        if (type == ZoneSettingData.eZoneType.InstanceColosseum)
            ColosseumManager.instance.AskToLeave(leave);
        else if (type is ZoneSettingData.eZoneType.InstantDungeon or ZoneSettingData.eZoneType.ScenarioDungeon)
            EndWithVictory(NameCost(Question.Ask("UIConfirm", Localization.Get(GuildRaidManager.IsGuildRaidZoneCurrentZone() ? "GuildRaidMoveQ" : "UIInstantQuitConfirmScenario"), leave)));
        else
            leave();
    }

    /// <summary>Who leaves a dungeon by this question leaves the party that is in it as well. One that has stayed outside keeps him.</summary>
    public static void ConfirmExit(string textKey, PopUpMessageBox.ResultDelegate onResult, string okKey = "UIConfirm")
    {
        var text = IsPartyHere ? PartyLook.AskToPart(textKey) : Localization.Get(textKey);
        var box = PopUpMessageBox.Show(Localization.Get("UIConfirm"), text, PopUpMessageBox.ePopupType.OkCancel, onResult, okKey);
        EndWithVictory(NameCost(box));
    }

    /// <summary>For a question whether to leave: who has won gives nothing up any more, and the result would wait behind it.</summary>
    public static void EndWithVictory(PopUpMessageBox? question)
    {
        if (question != null)
            question.obj = Leaving;
    }

    public static void OnVictory()
    {
        foreach (var box in UIManager.Instance.GetUIList().OfType<PopUpMessageBox>().Where(static box => box.IsShow && box.obj == Leaving))
            box.OnBtnClose();
    }

    /// <summary>The player has said yes to <see cref="ConfirmExit"/>, or his time to answer is up.</summary>
    public static void PartOnExit()
    {
        if (IsPartyHere)
            PartyManager.Instance.TryPartyOut(true);
    }
}
