using VYRShareLib;

namespace VYRClient;

public partial class PopupTrade
{
    public static string YourName = ""; // TODO(Trade)
    public static long YourCharGuId; // TODO(Trade)
    public static eItemTradeType MyTradeType; // TODO(Trade)

    public bool GetMyLock() => false; // TODO(Trade)
    public bool IsSelectedItem(eItemTradeType side, int item_mId) => false; // TODO(Trade)
    public int GetSelectedItemCount(eItemTradeType side) => 0; // TODO(Trade)
}
