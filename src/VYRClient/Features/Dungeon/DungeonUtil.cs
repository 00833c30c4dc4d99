using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the screens of dungeons, raids and the colosseum do alike.</summary>
public static class DungeonUtil
{
    public static ZoneSettingData? CurrentZone => ZoneManager.IsInstall ? ZoneManager.Instance.GetCurrentZoneSettingData() : null;

    /// <summary>0 without a player.</summary>
    public static int OwnLevel => ZonePlayer.IsInstall ? ZonePlayer.Instance.PCLevel : 0;

    public static bool IsFallen => !ZonePlayer.IsInstall || ZonePlayer.OwnCharacter is not { } own || own.GetCharacterAi().IsDead();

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
    public static RewardData? OnlyReward(ZoneSettingData zone)
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return null;
        var characterClass = CharacterUtil.GetCharacterClassType(own.GetCharacterAi().charId);
        return DataManager.Instance.GetRewardArray(zone.GetRewardGroupId(), characterClass) is [var only] ? only : null;
    }

    /// <summary>Whoever leaves like this leaves his party too.</summary>
    public static void ConfirmExit(string textKey, PopUpMessageBox.ResultDelegate onResult, string okKey = "UIConfirm")
    {
        var question = PartyManager.Instance.IsParty ? $"{Localization.Get(textKey)}\n{Localization.Get("Party_LeftToo")}" : Localization.Get(textKey);
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), question, PopUpMessageBox.ePopupType.OkCancel, onResult, okKey);
    }
}
