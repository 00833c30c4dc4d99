using VYRShareLib;

namespace VYRClient;

/// <summary>A mail that can be overwritten in place.</summary>
public class MailDefault : MailHeader
{
    public void CopyMailData(MailHeader header)
    {
        (idx, senderName, mailType, title, status) = (header.idx, header.senderName, header.mailType, header.title, header.status);
        (attachedItemId, attachedItemCount) = (header.attachedItemId, header.attachedItemCount);
        (regDate, expireDate, mailSubType, message) = (header.regDate, header.expireDate, header.mailSubType, header.message);
    }

    public void ClearMailData() => CopyMailData(new MailHeader { senderName = "", title = "", message = "" });
}
