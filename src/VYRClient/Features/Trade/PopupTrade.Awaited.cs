/*
 * Gives the trade window a chat refresh that does nothing.
 */
namespace VYRClient;

public partial class PopupTrade
{
    public void RefreshChat() { } // TODO(Trade)
}
