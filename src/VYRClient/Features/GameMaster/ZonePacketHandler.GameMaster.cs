/*
 * Applies the server's answers to game master and debug requests to the client's managers, the
 * log, the chat and the markers in the zone. The Packet attribute ties a message number and type
 * to each handler, which casts the packet to that type. Position messages reuse the markers of the
 * message before, which PathFindingManager keeps by zId, and MarkerFor decides whether an old
 * marker still fits. Stat messages are compared with the client's own values, and only differences
 * reach the chat.
 */
using System.Numerics;
using System.Text;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the results of game master commands, and shows where server and client differ.
public partial class ZonePacketHandler
{
    /// <summary>
    /// Start of a marker's name, from which MarkerFor later reads its kind. The space at the end
    /// matters: without it, "ServerPosErr 5" would also start with the prefix for known characters.
    /// </summary>
    const string KnownMarker = "ServerPos ", UnknownMarker = "ServerPosErr ";
    const int StatsInLine = 10;

    Template? _triangleMarker, _ballMarker;

    [Packet(9001, typeof(SC_GMCommand))]
    public void Process_SC_GMCommand(IPacket packet)
    {
        var message = (SC_GMCommand)packet;
        if (message.result != eCommonResult.Success)
        {
            Log.Warning($"Process_SC_GMCommand Failed! : {message.result}");
            return;
        }
        switch (message.command)
        {
            // Here value is the quest's id and value2 its new count. If the client doesn't have
            // the quest, no case matches and nothing happens.
            case eGMCmdType.SetQuestProcessCount when QuestManager.Instance.GetQuest((int)message.value) is { } quest:
                quest.SetProgressCount((int)message.value2);
                quest.SetModified();
                break;
            case eGMCmdType.SetDungeonTicket or eGMCmdType.SetFreeDungeonTicket:
                // Both kinds of ticket share this call, and the command itself decides the flag.
                DungeonManager.Instance.GetMyTicket().SetCounter(message.value, message.command == eGMCmdType.SetFreeDungeonTicket, (short)message.value2);
                break;
            case eGMCmdType.MakeItem when message.items.Count > 0:
                ProcessItemObtain(message.items, message.gainItems, ZonePlayer.OwnCharacter!.GetLocomotion().Position, SC_ItemObtain.eObtainType.Cheat);
                UIManager.Refresh<WidgetHudQuickSlot>();
                break;
            case eGMCmdType.SetZoneToEnter:
                ZoneUtil.SendZoneLeave(eZoneChangeType.None); // the server has stored the new zone, and moves the player there
                break;
        }
    }

    [Packet(9005, typeof(SC_DbgStat))]
    public void Process_SC_DbgStat(IPacket packet)
    {
        // Splits the stats to keep the log readable: 25 stats give lines of 10, 10 and 5.
        foreach (var line in ((SC_DbgStat)packet).statDict.Chunk(StatsInLine))
            Log.Info(string.Concat(line.Select(static stat => $"{stat.Key} : {stat.Value} , ")));
    }

    [Packet(4011, typeof(SC_CheatCharacterPosition))]
    public void Process_SC_ZONE_DEBUG_CHARACTER_POSITION(IPacket packet)
    {
        var message = (SC_CheatCharacterPosition)packet;
        var paths = PathFindingManager.Instance;
        // Ignores a message that still arrives after the display was switched off.
        if (!paths.isCharacterPositionLoop)
            return;
        var markers = paths.mapPositionDictionary;
        var placed = new Dictionary<int, SceneObject>();
        // Pairs positions and states by their index, and stops at the end of the shorter list.
        foreach (var (place, state) in message.positions.Zip(message.states))
        {
            // The first entry for a character counts. A second one would make placed.Add throw.
            if (placed.ContainsKey(place.zId))
                continue;
            // Takes the marker out, so that after the loop only markers of characters missing from
            // this message remain. With old markers 1, 2, 3 and a message for 2, 3, 4, marker 1 is
            // left over and 4 gets a new one.
            markers.Remove(place.zId, out var old);
            var marker = MarkerFor(place.zId, old);
            placed.Add(place.zId, marker);
            var shown = marker.GetComponent<DebugStateComponent>()!;
            shown.SetData(place.zId, (Vector3)place.position, place.position.angle, state);
            // Only switches the flags on, so a marker whose flag is already set keeps it while the
            // global switch is off.
            shown.bZidShow |= paths.ZidShowAll;
            shown.bCharacterInfo |= paths.CharacterInfoShowAll;
        }
        // Returns the unused markers to the pool.
        foreach (var left in markers.Values)
            ResourceManager.Instance.PushHitObject(left);
        // Refills the same dictionary, because it belongs to PathFindingManager.
        markers.Clear();
        foreach (var (zId, marker) in placed)
            markers.Add(zId, marker);
    }

    [Packet(4017, typeof(SC_CheatAskSectionThreadInfo))]
    public void Process_SC_CHEAT_ASK_SECTION_THREAD_INFO(IPacket packet) =>
        PathFindingManager.Instance.CreateSectionList(((SC_CheatAskSectionThreadInfo)packet).boundarySectionIndexList);

    [Packet(4044, typeof(SC_DebugCharacterStat))]
    public void Process_SC_ZONE_DEBUG_CHARACTER_STAT(IPacket packet)
    {
        var message = (SC_DebugCharacterStat)packet;
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        VYRLog.Info(own.GetCharacterAi().PrintStat(out var labels, out var values, out var stats, out var effects));
        var text = new StringBuilder();
        var serverStats = message.statDict ?? [];
        // Matches the three lists by position and stops at the shortest, so nothing is compared
        // here if the server sent no values.
        foreach (var (label, client, server) in labels.Zip(values, message.statValues ?? []))
            Compare("능력치", label, server, client);
        // This pass covers the stats that the server sent. The next one adds those that only the
        // client has, with 0 for the server, so no stat is reported twice.
        foreach (var (kind, server) in serverStats)
            Compare("statDict1", $"eStat.{kind}", server, stats.GetStat(kind));
        foreach (var (kind, client) in stats)
        {
            if (!serverStats.ContainsKey(kind))
                text.Append(Difference("statDict2", $"eStat.{kind}", server: 0, client));
        }
        // Reports each id that one side lacks: with 1, 2 on the client and 2, 3 on the server, 1
        // is listed for the client and 3 for the server.
        ListOnlyOn("클라", effects.Except(message.statusEffectId));
        ListOnlyOn("서버", message.statusEffectId.Except(effects));
        // Stays silent if both sides agree.
        if (text.Length > 0)
            ChatManager.Instance.SystemNotifyOnBoth(text.ToString(), eChatType.System);

        void Compare(string group, string name, int server, int client) => text.Append(server == client ? "" : Difference(group, name, server, client));

        void ListOnlyOn(string side, IEnumerable<int> ids)
        {
            foreach (var id in ids)
                text.Append($"\nstatusEffect 싱크 오류 {side}만 있는 거 {id} {DataManager.Instance.GetStatusEffect(id)?.desc}");
        }

        static string Difference(string group, string name, int server, int client) => $"{group} 싱크 오류 ({name}) 서버({server}) : 클라({client})\n";
    }

    /// <summary>Returns a triangular marker for a character that exists on the client, otherwise a ball.</summary>
    SceneObject MarkerFor(int zId, SceneObject? old)
    {
        var isKnown = ZoneManager.Instance.FindCharacterByZid(zId) != null;
        var prefix = isKnown ? KnownMarker : UnknownMarker;
        // Keeps the old marker while its kind is still right. Once the client gains or loses the
        // character, the old marker goes back to the pool and one of the other kind replaces it.
        if (old != null && old.Name.StartsWith(prefix, StringComparison.Ordinal))
            return old;
        if (old != null)
            ResourceManager.Instance.PushHitObject(old);
        // Tests only one template, because both are loaded together.
        if (_triangleMarker == null)
        {
            _triangleMarker = UIResources.Load<Template>("ResourceTemp/TestTriangle");
            _ballMarker = UIResources.Load<Template>("ResourceTemp/TestBall");
        }
        var marker = ResourceManager.Instance.PopHitObject(isKnown ? _triangleMarker : _ballMarker)!;
        // Sets the name again on each marker from the pool, because the next message reads the
        // kind from it.
        marker.Name = prefix + zId;
        marker.Transform.SetParent(Transform, keepWorld: false);
        marker.SetActive(true);
        return marker;
    }
}
