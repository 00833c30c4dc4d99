using LocalServer;
using VYRShareLib;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Sends the hero a letter with an item, or with 0 one without goods.</summary>
    [Step("mail")]
    public void Mail(int itemId, int count = 1, int kind = (int)eMailSubType.Default) => Run(() =>
    {
        Post.Send(Server, Player.Character, (eMailSubType)kind, itemId == 0 ? [] : [Stacks.Of(itemId, count)]);
        Player.Save();
    });
}
