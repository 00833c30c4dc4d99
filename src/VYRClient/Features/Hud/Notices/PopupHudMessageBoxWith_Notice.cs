/*
 * Input for PopupHudMessageBoxWith.Show: an empty msg shrinks the box to its title.
 */
namespace VYRClient;

public class PopupHudMessageBoxWith_Notice : BaseNotice
{
    public string? title, msg;
    public float time = 3;
}
