using VYRShareLib;

namespace LocalServer;

/// <summary>Creates error replies to rejected requests, and checks whether the client handles an error.</summary>
static class Refusals
{
    /// <summary>Message ids of the replies for which clients wait, by the message id of the request.</summary>
    static readonly Dictionary<ushort, ushort> UnlockingReplies = [];

    /// <summary>Error results that clients handle without a text in PacketMsgTable.json.</summary>
    static readonly HashSet<(Type, eCommonResult)> Handled =
    [
        (typeof(SC_ItemEnchant), eCommonResult.EnchantFail),
        (typeof(SC_ItemEnchant), eCommonResult.EnchantFailButProtected),
        (typeof(SC_Shard_Enchant), eCommonResult.EnchantFail),
        (typeof(SC_Item_Reforge), eCommonResult.EnchantFail),
        (typeof(SC_GuildJoin), eCommonResult.InviteCancelGuild),
        (typeof(SC_PetAwaken), eCommonResult.PetAwakenFail),
        (typeof(SC_CostumeMix), eCommonResult.CostumeMixFail),
        (typeof(SC_CostumeEnchant), eCommonResult.EnchantFail),
        (typeof(SC_GMCommand), eCommonResult.InvalidPacket),
        (typeof(SC_MovePath), eCommonResult.InvalidMovePath),
        (typeof(SC_ItemDrop), eCommonResult.CharacterDie),
        (typeof(SC_ZoneLoadingFinish), eCommonResult.NotMatchNavmeshVersion),
        (typeof(SC_ItemDrop), eCommonResult.CharacterDiedAndItemDrop),
    ];

    /// <summary>Replies for which clients handle every error, so that no error needs a text in PacketMsgTable.json.</summary>
    static readonly HashSet<Type> HandledAlways =
    [
        typeof(SC_Login), typeof(SC_SelectServerGroup), typeof(SC_LoginFastGameServer), typeof(SC_ChannelLogin), typeof(SC_Character_Create),
    ];

    static Refusals()
    {
        for (var id = 0; id <= ushort.MaxValue; id++)
        {
            var released = VYRShareLibSerializer.NewMessage((ushort)id)?.PacketRelease ?? 0;
            if (released != 0)
                UnlockingReplies.TryAdd(released, (ushort)id);
        }
    }

    /// <summary>Whether the client shows or handles an error result.</summary>
    public static bool IsShown(IPacket reply, eCommonResult result) =>
        HandledAlways.Contains(reply.GetType()) || Handled.Contains((reply.GetType(), result))
        || ServerTables.All.GetPacketMsgTable((int)result) is { LocalKey: not null };

    /// <summary>Creates the reply for which clients wait after the request. Null if they wait for none.</summary>
    public static IPacket? CreateUnlockingReply(ushort request, eCommonResult reason)
    {
        var reply = UnlockingReplies.TryGetValue(request, out var id) ? VYRShareLibSerializer.NewMessage(id) : null;
        if (reply is IReply refusal)
            refusal.Result = reason;
        return reply;
    }
}
