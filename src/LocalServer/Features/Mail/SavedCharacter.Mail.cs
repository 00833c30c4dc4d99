/*
 * Keeps a character's mail and the last letter id, which MailSender.Deliver raises before use.
 */
namespace LocalServer;

public sealed partial class SavedCharacter
{
    public List<Letter> Letters { get; set; } = [];
    public int LastLetterId { get; set; }
}
