using VYRShareLib;

namespace VYRClient;

/// <summary>A mail that can be overwritten in place.</summary>
public class MailDefault : MailHeader
{
    public void CopyMailData(MailHeader header)
    {
        idx = header.idx;
        senderName = header.senderName;
        mailType = header.mailType;
        title = header.title;
        status = header.status;
        attachedItemId = header.attachedItemId;
        attachedItemCount = header.attachedItemCount;
        regDate = header.regDate;
        expireDate = header.expireDate;
        mailSubType = header.mailSubType;
        message = header.message;
    }

    [PublicAPI] public void ClearMailData() => CopyMailData(new MailHeader { senderName = "", title = "", message = "" });
}
