using System.Reflection;
using System.Text.RegularExpressions;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Checks that each message has a handler on the other side. A missing one compiles, and may not be noticed by any other test.</summary>
public sealed class MessageHandlerTests : ServerTest
{
    /// <summary>Requests that the client can build but never sends, each with the chain of methods that leads to it. Nothing calls the last method of a chain.</summary>
    static readonly Dictionary<string, string[]> NeverSent = new()
    {
        [nameof(CS_PartyList)] = ["SendPartyList", "ReceivePartyList"],
        [nameof(CS_PartyJoinRequest)] = ["SendPartyRequest"],
        [nameof(CS_PartyJoinReply)] = ["SendPartyJoinReply"],
        [nameof(CS_MailSend)] = ["SendMailSend"],
        [nameof(CS_WebEventConnectList)] = ["SendWebEventConnectList"],
        [nameof(CS_WebEventConnectReward)] = ["SendWebEventConnectReward"],
        [nameof(CS_WebEventKillCountReward)] = ["SendWebEventKillCountReward"],
    };

    static readonly string Client = Source("VYRClient") + Source("VYRClient.Tools"), Server = Source("LocalServer");

    static HashSet<ushort> Handled => [.. typeof(PacketHandler).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(PacketHandler)))
        .SelectMany(PacketHandler.GetMarkedMethods).Select(method => method.attribute.PacketID)];

    [Fact]
    public void Every_feature_of_the_servers_is_registered()
    {
        var features = typeof(GameServer).Assembly.GetTypes()
            .Where(type => type.GetMember("Register", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).Length > 0).ToList();
        Assert.NotEmpty(features);
        Assert.All(features, feature => Assert.True(Regex.IsMatch(Server, $@"\b{feature.Name}\.Register\("), $"Nobody calls {feature.Name}.Register"));
    }

    [Fact]
    public void Every_request_that_the_client_sends_is_answered()
    {
        var unanswered = NamedIn(Client, Messages.Requests).Select(request => request.GetType())
            .Where(request => !Servers.Game.Answers(request) && !Servers.Login.Answers(request));
        Assert.Equal(NeverSent.Keys.Order(), unanswered.Select(request => request.Name).Order());
        foreach (var (request, way) in NeverSent)
        {
            Assert.True(Regex.Count(Client, $@"\b{request}\b") == 1, $"{request} is built in a second place");
            // Each method of the chain is declared once, and all but the last are called once. SendPartyRequest is declared in two classes.
            var mentions = request == nameof(CS_PartyJoinRequest) ? 3 : way.Length * 2 - 1;
            Assert.True(Regex.Count(Client, $@"\b({string.Join('|', way)})\b") == mentions, $"Something sends {request} now, and no server answers it");
        }
    }

    [Fact]
    public void Every_message_that_the_servers_send_has_a_handler()
    {
        var sent = NamedIn(Server, Messages.FromServer);
        var handled = Handled;
        Assert.True(sent.Count > Messages.FromServer.Length / 2);
        Assert.Empty(sent.Where(message => !handled.Contains(message.PacketType)).Select(message => message.GetType().Name));
    }

    /// <summary>A message without a handler is not decoded, and so frees no lock.</summary>
    [Fact]
    public void Every_PacketLock_is_released_by_a_message_that_the_client_handles()
    {
        var handled = Handled;
        var freed = Messages.FromServer.Where(message => handled.Contains(message.PacketType)).Select(message => message.PacketRelease).ToHashSet();
        var locking = NamedIn(Client, Messages.Requests).FindAll(request => request.PacketLock != 0 && !NeverSent.ContainsKey(request.GetType().Name));
        Assert.NotEmpty(locking);
        Assert.Empty(locking.Where(request => !freed.Contains(request.PacketLock)).Select(request => request.GetType().Name));
    }

    [Fact]
    public void Every_handler_is_bound_to_the_id_of_its_message() =>
        Assert.All(typeof(PacketHandler).Assembly.GetTypes().SelectMany(PacketHandler.GetMarkedMethods),
            method => Assert.Equal(((IPacket)Activator.CreateInstance(method.attribute.PacketType)!).PacketType, method.attribute.PacketID));

    static List<IPacket> NamedIn(string source, IPacket[] messages)
    {
        var names = Regex.Matches(source, @"\b[CS][CS]_\w+").Select(match => match.Value).ToHashSet();
        return [.. messages.Where(message => names.Contains(message.GetType().Name))];
    }

    /// <summary>Returns all code of a project, without its comments.</summary>
    static string Source(string project) => string.Join('\n', Directory.GetFiles(Path.Combine(LooseContent.Find()!, "..", "src", project), "*.cs", SearchOption.AllDirectories)
        .SelectMany(File.ReadLines).Select(line => line.Split("//")[0]));
}
