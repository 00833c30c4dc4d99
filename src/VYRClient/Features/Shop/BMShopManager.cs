/*
 * Keeps the player's attendance state and server group, which SetBMUserInfo replaces together and
 * which outside code can only read. IsHaveNew answers false whatever the type, so it reports no
 * new products.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>What the cash shop sells.</summary>
public partial class BMShopManager : iContents
{
    public static BMShopManager instance => ContentsManager.Get<BMShopManager>(eContentsType.BMShop)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    /// <summary>What decides which offers the player sees.</summary>
    public void SetBMUserInfo(eUserAttendanceState userState, int serverGroupId) => (UserState, ServerGroupId) = (userState, serverGroupId);

    public eUserAttendanceState UserState { get; private set; }
    public int ServerGroupId { get; private set; }
    public bool IsHaveNew(int type, bool isCheck) => false; // TODO(Shop)
}
