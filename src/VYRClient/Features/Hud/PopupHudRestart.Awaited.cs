/*
 * Gives the popup a spawn-result handler that changes nothing when called.
 */
using VYRShareLib;

namespace VYRClient;

public partial class PopupHudRestart
{
    public void OnZoneMySpawn(eCommonResult result) { } // TODO(Hud)
}
