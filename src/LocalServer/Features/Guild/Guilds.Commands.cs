using VYRShareLib;

namespace LocalServer;

// Handles CS_GuildCommand. Each feature registers handlers for its own commands.
public sealed partial class Guilds
{
    readonly Dictionary<eGuildCommand, (Func<GuildMemberData, int>? Right, Func<GuildCommand, eCommonResult> Answer)> _commands = [];

    /// <summary>Callbacks that can forbid a guild command. Any result other than Success forbids it.</summary>
    public List<Func<GuildCommand, eCommonResult>> Objections { get; } = [];

    /// <param name="right">returns 0 if the sender's rank may not use the command; null to allow every member</param>
    public void OnCommand(eGuildCommand command, Func<GuildMemberData, int>? right, Func<GuildCommand, eCommonResult> answer) => _commands.Add(command, (right, answer));

    SC_GuildCommand HandleCommand(Player player, CS_GuildCommand request)
    {
        var reply = new SC_GuildCommand
        {
            command = request.command, targetCharName = request.targetCharName, targetCharGuId = request.targetCharGuId,
            args = request.args, arg1 = request.arg1, arg2 = request.arg2, result = eCommonResult.NoGuildJoined,
        };
        if (Of(player) is not { } guild)
            return reply;
        reply.result = Execute(new GuildCommand(player, guild, request));
        reply.guild = Describe(guild);
        reply.relationList = DescribeRelations(guild);
        return reply;
    }

    eCommonResult Execute(GuildCommand order)
    {
        if (!_commands.TryGetValue(order.Request.command, out var command))
            return eCommonResult.NoCommandPermission;
        var mayCommand = command.Right is null || command.Right(order.Rights) != 0;
        if (!mayCommand)
            return eCommonResult.NoCommandPermission;
        foreach (var check in Objections)
        {
            var objection = check(order);
            if (objection != eCommonResult.Success)
                return objection;
        }
        return command.Answer(order);
    }
}
