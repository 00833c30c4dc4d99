/*
 * Remembers that an account got its welcome gems, which MailBox sends once.
 */
namespace LocalServer;

public sealed partial class Account
{
    public bool WasWelcomed { get; set; }
}
