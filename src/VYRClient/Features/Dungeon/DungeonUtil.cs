using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Helpers, mainly for the screens of dungeons and raids.</summary>
public static class DungeonUtil
{
    public static ZoneSettingData? CurrentZone => ZoneManager.IsInstall ? ZoneManager.Instance.GetCurrentZoneSettingData() : null;

    /// <summary>Level of the player's character, or 0 without one.</summary>
    public static int OwnLevel => ZonePlayer.IsInstall ? ZonePlayer.Instance.PCLevel : 0;

    public static bool IsPlayerDead => !ZonePlayer.IsInstall || ZonePlayer.OwnCharacter is not { } own || own.GetCharacterAi().IsDead();

    /// <summary>Returns a character's localized name, or an empty text if the id is unknown.</summary>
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

    /// <summary>Returns the zone's reward for the player's class, or null if there is not exactly one.</summary>
    public static RewardData? OnlyReward(ZoneSettingData zone)
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return null;
        var characterClass = CharacterUtil.GetCharacterClassType(own.GetCharacterAi().charId);
        return DataManager.Instance.GetRewardArray(zone.GetRewardGroupId(), characterClass) is [var only] ? only : null;
    }

    /// <summary>Asks to confirm the exit. Warns party members that they also leave the party.</summary>
    public static void ConfirmExit(string textKey, PopUpMessageBox.ResultDelegate onResult, string okKey = "UIConfirm")
    {
        var question = PartyManager.Instance.IsParty ? $"{Localization.Get(textKey)}\n{Localization.Get("Party_LeftToo")}" : Localization.Get(textKey);
        PopUpMessageBox.Show(Localization.Get("UIConfirm"), question, PopUpMessageBox.ePopupType.OkCancel, onResult, okKey);
    }
}
