/*
 * Input for PopupHudMessageBoxBoss.Show: without a msg the title is centred.
 */
namespace VYRClient;

public class PopupHudMessageBoxBoss_Notice : BaseNotice
{
    public string? title, msg;
    public float time = 5;
}
