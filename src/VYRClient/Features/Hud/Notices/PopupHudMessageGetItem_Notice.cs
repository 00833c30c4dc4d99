/*
 * Input for PopupHudMessageGetItem.ShowMsg: unless set, 3 seconds without delay.
 */
namespace VYRClient;

public class PopupHudMessageGetItem_Notice : BaseNotice
{
    public string? msg;
    public float showTime = 3, delayTime;
}
