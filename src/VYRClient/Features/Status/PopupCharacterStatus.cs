using VYRShareLib;

namespace VYRClient;

public partial class PopupCharacterStatus
{
    public static void RefreshVisibilityInfo(eEquipVisibilityFlag flag) { } // TODO(Status)
}
