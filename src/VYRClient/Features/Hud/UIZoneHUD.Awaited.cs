using VYRShareLib;

namespace VYRClient;

public partial class UIZoneHUD
{
    public void Initialize(ZoneCharacterControl own) { } // TODO(Hud)
    public void SettingMatchWidget() { } // TODO(Hud)
    public void HideLockUI() { } // TODO(Hud)
    public void ShowLockUI() { } // TODO(Hud)
}
