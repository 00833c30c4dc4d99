/*
 * Sends the mail requests and applies the server's answers to MailManager, then redraws the mail
 * window if one is found. The box must change before the window refreshes, because RefreshUI reads
 * its lists from there. A rejected answer leaves the stored mails as they are.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void SendMailList() => NetworkManager.Instance.SendPacket(new CS_MailList());
    public static void SendMailReceive(long index) => NetworkManager.Instance.SendPacket(new CS_MailRecv { id = index });
    public static void SendMailDelete(List<long> indexes) => NetworkManager.Instance.SendPacket(new CS_MailDelete { deleteList = indexes });
    public static void SendMailRecvItem(List<long> indexes) => NetworkManager.Instance.SendPacket(new CS_MailRecvItems { idList = indexes });

    [Packet(3301, typeof(SC_MailList))]
    public void Process_SC_MAIL_LIST(IPacket packet)
    {
        var recv = (SC_MailList)packet;
        // Runs before the success test, so that a rejected request also counts as answered.
        MailManager.Instance.OnListAnswered();
        if (!Succeeded(recv))
            return;
        MailManager.Instance.InitAllMail(recv.mailHeaderList);
        if (UIManager.Find<WindowMailBox>() is { } window)
            window.RefreshUI();
    }

    [Packet(3305, typeof(SC_MailRecv))]
    public void Process_SC_MAIL_RECV(IPacket packet)
    {
        if (Succeeded(packet, out SC_MailRecv recv))
            MailManager.Instance.SetMailDetailFromServer(recv.id);
    }

    [Packet(3309, typeof(SC_MailDelete))]
    public void Process_SC_MAIL_DELETE(IPacket packet)
    {
        if (!Succeeded(packet, out SC_MailDelete recv))
            return;
        MailManager.Instance.RemoveMailData(recv.deleteList);
        // The check marks may refer to mails that were just removed, so all of them are cleared
        // before the redraw.
        MailManager.Instance.RemoveSelectMailData();
        if (UIManager.Find<WindowMailBox>() is { } window)
            window.RefreshUI();
    }

    [Packet(3307, typeof(SC_MailRecvItems))]
    public void Process_SC_MAIL_RECV_ITEMS(IPacket packet)
    {
        var recv = (SC_MailRecvItems)packet;
        var box = MailManager.Instance;
        var window = UIManager.Find<WindowMailBox>();
        // Unchecks all mails, even if the server has rejected the request for their items.
        box.RemoveSelectMailData();
        // This first redraw also serves rejected requests, which return below. After a success, a
        // second one follows once the mails are gone.
        if (window != null)
            window.RefreshUI();
        if (!Succeeded(recv))
            return;
        box.SetReceivedItem(recv.mailItemPairs);
        box.RemoveMailData(recv.idList);
        if (window != null)
        {
            window.HideDetail();
            window.RefreshUI();
        }
        box.SummaryReceiveItem();
        // Compares the ids stored by ReceiveItem with what is left. If 3 were asked for and 2 have
        // left the box, the third still has its item and gives true. An id no longer in the box
        // yields null, which counts as taken.
        var isItemLeft = box.LettersAskedFor.Exists(index => box.GetMailbyIndex(index)?.ConfirmEnclosed() == true);
        if (!isItemLeft)
            return;
        // Finds the reason why an item was not taken, because PopupMailResult does not show it.
        var needsGuild = GuildManager.instance.MyGuild is null && box.HasContribution;
        Toast.Say(needsGuild ? "Result_NoGuildJoined" : "UIInventoryLack");
    }
}
