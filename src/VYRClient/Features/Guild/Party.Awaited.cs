/*
 * Gives callers a party update and a popup refresh that do nothing.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void UpdateMyParty(Party? party) { } // TODO(Party)
}

public abstract class PopupParty : UIPopup1 // TODO(Party)
{
    public void RefreshCasebyCase() { }
}
