/*
 * Declares calls with empty bodies, through which the game can report events of the zone, the
 * player and the skills to the HUD. These overloads ignore their arguments, return nothing and
 * change no state.
 */
using VYRShareLib;

namespace VYRClient;

public partial class UIZoneHUD
{
    public void Initialize(ZoneCharacterControl own) { } // TODO(Hud)
    public void SettingMatchWidget() { } // TODO(Hud)
    public void HideLockUI() { } // TODO(Hud)
    public void ShowLockUI() { } // TODO(Hud)
    public void OnInitZonePlayer() { } // TODO(Hud)
    public void SetUIRadarPlayer() { } // TODO(Hud)
    public void UpdateSkillButton(eSkillSlot slot) { } // TODO(Hud)
    public void SelectSkill(eSkillSlot slot) { } // TODO(Hud)
    public void ShowRestartPopup(string killerName, bool isItemDropped) { } // TODO(Hud)
    public void RefreshAutoPlayBtn() { } // TODO(Hud)
    public void LevelUp(short before, short now) { } // TODO(Hud)
}
