/*
 * Checks the posting of Slack messages against a TCP listener on the loopback address that plays
 * the web server. Next steps frames until a request is under way, lets Answer accept it and reply,
 * and then waits for the request to end. Answer blocks the thread, so it may be called only while
 * a request is on its way.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Engine;
using VYRClient;
using WebRequest = Engine.WebRequest;

namespace ClientTests;

public sealed class SlackHelperTests : UIGame
{
    [Fact]
    public void Slack_messages_are_posted_only_if_a_webhook_address_is_set()
    {
        // This message must be dropped, not kept for later: the first text received below is a
        // different one.
        SlackHelper.PostMessage("log", "lost");
        Assert.True(Scenes.Find<SlackHelper>() == null);

        // Port 0 makes the system pick a free port, which LocalEndpoint then contains.
        using var receiver = new TcpListener(IPAddress.Loopback, 0);
        receiver.Start();
        StoredSettings.Set(SlackHelper.WebHookSetting, $"http://{receiver.LocalEndpoint}/services/token");
        // Unescaped, the ampersand would split the form field and the quotes would end the JSON
        // string.
        SlackHelper.PostMessage("log", "a&b=\"c\"");
        SlackHelper.PostMessage("log", "second");
        Assert.Equal(["a&b=\"c\"", "second"], [Next(), Next()]);
        Wait(60);
        SlackHelper.PostMessage("log", "late");
        Assert.Equal("late", Next());
        // The helper still posts after 60 idle seconds, but is gone after 75.
        Wait(75);
        Assert.True(Scenes.Find<SlackHelper>() == null);

        string Next()
        {
            for (var frame = 0; !WebRequest.AreUnderWay; frame++)
            {
                Assert.True(frame < 100, "Nothing was posted");
                FrameLoop.Step(0.125f);
            }
            var text = Answer(receiver);
            Assert.True(SpinWait.SpinUntil(static () => !WebRequest.AreUnderWay, TimeSpan.FromSeconds(30)));
            return text;
        }

        static void Wait(int seconds)
        {
            for (var frame = 0; frame < seconds * 8; frame++)
                FrameLoop.Step(0.125f);
        }
    }

    /// <summary>Accepts the next post to Slack, replies with 200 OK, and returns the post's text.</summary>
    static string Answer(TcpListener receiver)
    {
        using var client = receiver.AcceptTcpClient();
        using var reader = new StreamReader(client.GetStream());
        var length = 0;
        // The empty line after the headers ends the loop; other headers leave the length as it is.
        while (reader.ReadLine() is { Length: > 0 } line)
            length = line.Split(": ") is ["Content-Length", var number] ? int.Parse(number) : length;
        var body = new char[length];
        reader.ReadBlock(body);
        client.GetStream().Write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8);
        return (string)JsonNode.Parse(WebUtility.UrlDecode(new string(body)["payload=".Length..]))!["text"]!;
    }
}
