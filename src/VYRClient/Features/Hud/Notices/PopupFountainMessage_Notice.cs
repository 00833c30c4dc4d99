/*
 * Holds the arguments for PopupFountainMessage.ShowUI, where a reward of 0 is skipped.
 */
using VYRShareLib;

namespace VYRClient;

public class PopupFountainMessage_Notice : BaseNotice
{
    public string? name;
    public long gold, dia;
    public int itemId, buff;
    public eFountainType type;
}
