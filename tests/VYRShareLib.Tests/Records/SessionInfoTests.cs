/*
 * Checks how SessionInfo decodes a session key, which is Base64 of a comma-separated text with the
 * address at index 1, the port at index 2 and the id at index 5. ReadKey answers null for a key it
 * rejects. SetSessionKey applies a key to an existing session, and must leave the old values in
 * place when the text is malformed.
 */
using System.Text;
using VYRShareLib;

namespace VYRShareLibTests.Records;

public class SessionInfoTests
{
    static string Key(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Port 99999 lies above the TCP limit of 65535 and 0 is no usable port, so both must give
    /// null.
    /// </summary>
    [Theory]
    [InlineData(30001, true)]
    [InlineData(99999, false)]
    [InlineData(0, false)]
    public void A_session_key_needs_a_valid_port(int port, bool isRead) => Assert.Equal(isRead, SessionInfo.ReadKey(Key($"0,127.0.0.1,{port},name,7,1")) is not null);

    /// <summary>The key encodes 30 characters, so that its Base64 text does not end with "=". After "=", any further text would be invalid.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("\r\nFLUSHALL\r\n", false)]
    public void A_session_key_with_line_breaks_is_rejected(string more, bool isRead) =>
        Assert.Equal(isRead, SessionInfo.ReadKey(Key("0,127.0.0.1,6379,name,7,1,more") + more) is not null);

    /// <summary>
    /// The second case shows what is tolerated: empty parts at index 0, 3 and 4, spaces around the
    /// port, a plus sign before the id, and extra parts at the end. An empty address, a missing id
    /// or a port too large for an int rejects the key.
    /// </summary>
    [Theory]
    [InlineData("x,10.0.0.2,7100,two,y,12", true)]
    [InlineData(",game.example, 7100 ,,,+12,more,parts", true)]
    [InlineData("x,10.0.0.2,7100,two,9", false)]
    [InlineData("x,,7100,two,9,12", false)]
    [InlineData("x,10.0.0.2,port,two,9,12", false)]
    [InlineData("x,10.0.0.2,7100,two,9,", false)]
    [InlineData("x,10.0.0.2,99999999999,two,9,12", false)]
    public void A_session_key_is_applied_completely_or_not_at_all(string text, bool wellFormed)
    {
        var session = new SessionInfo();
        // Applied first so that a rejected key has known values to leave untouched: port 1, id 3
        // and address "first".
        var first = Key("0,first,1,n,2,3");
        Assert.True(session.SetSessionKey(first));

        Assert.Equal(wellFormed, session.SetSessionKey(Key(text)));

        Assert.Equal(wellFormed ? Key(text) : first, session.key);
        Assert.Equal(wellFormed ? text.Split(',')[1] : "first", session.ip);
        Assert.Equal(wellFormed ? (7100, 12) : (1, 3), (session.port, session.id));
    }

    [Fact]
    public void SetSessionKey_returns_false_for_the_current_key_and_throws_for_an_invalid_one()
    {
        var session = new SessionInfo();
        // A new session has no key yet, so null equals the current key and returns false. Once a
        // key is set, the same call throws.
        Assert.False(session.SetSessionKey(null));
        Assert.True(session.SetSessionKey(Key("0,first,1,n,2,3")));
        Assert.False(session.SetSessionKey(session.key));
        Assert.Throws<ArgumentNullException>(() => session.SetSessionKey(null));
        Assert.Throws<FormatException>(() => session.SetSessionKey("no base64!"));
        Assert.Equal("first", session.ip);
    }
}
