using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A mail in the player's box.</summary>
public class MailClient : MailDefault
{
    /// <summary>Values of <see cref="MailHeader.status"/>: the player has read the mail, or has taken its item.</summary>
    public const int Opened = 2, Emptied = 3;

    public ItemData? enclosedItem { get; private set; }
    public eMailContentsType CONTENTS_TYPE => ConfirmEnclosed() ? eMailContentsType.ItemEnclose : eMailContentsType.TextOnly;
    public string? CONTENTS => message;
    public int remainDay => MailManager.Instance.CalculateMailDeadLine(expireDate).Days;

    public override int attachedItemId
    {
        get => base.attachedItemId;
        set
        {
            base.attachedItemId = value;
            enclosedItem = value == 0 ? null : DataManager.Instance.GetItemData(value);
        }
    }

    public string SenderText => Shown(senderName);
    public string TitleText => Shown(title);
    public string TypeText => $"[{MailManager.Instance.GetSenderString((eMailType)mailType)}]";

    /// <summary>The message for display. In system mails, "|" can separate a text key from its values.</summary>
    public string ContentsText
    {
        get
        {
            if ((eMailType)mailType is not (eMailType.System or eMailType.GM))
                return Shown(message);
            return ((eMailSubType)mailSubType, message?.Split('|')) switch
            {
                (eMailSubType.EpicQuest, [var key, var id, ..]) when DataManager.Instance.GetQuestData(Number(id)) is { } quest =>
                    Localization.Format(key, Localization.Get(quest.questName)),
                (eMailSubType.PKReward, [var key, var victim, var amount, ..]) => Localization.Format(key, victim, Number(amount)),
                (eMailSubType.PKItemReward, [var key, var victim, var item, var count, ..]) =>
                    Localization.Format(key, victim, Localization.Get(DataManager.Instance.GetItemData(Number(item))?.itemName), count),
                _ => Shown(message),
            };
        }
    }

    /// <summary>Whether the mail has an item that the player has not taken yet.</summary>
    public bool ConfirmEnclosed() => status != Emptied && attachedItemId != 0;

    static int Number(string text) => int.TryParse(text, out var number) ? number : 0;

    /// <summary>Translates a text key. Escapes the markup of other texts, and of all texts by players.</summary>
    string Shown(string? text)
    {
        var isKey = text is not null && (eMailType)mailType != eMailType.User && Localization.Has(text);
        return isKey ? Localization.Get(text)! : Markup.Escape(text ?? "");
    }
}
