using System.Collections;
using VYRShareLib;

namespace VYRClient;

// Requests the details of characters from the server.
public partial class ZoneManager
{
    const int PlayersPerCheck = 5;
    const float CloseBy = 3, IdleFraction = 0.25f, WidenedLimitFactor = 1.2f;

    static readonly Comparison<ZoneCharacterControl> NearestFirst = static (a, b) => a.distanceSqr.CompareTo(b.distanceSqr);

    readonly CS_Zone_CharacterInfo reqDetailPacket = new();
    readonly List<ZoneCharacterControl> tempDistanceList = [];

    static bool IsDetailOverdrawn => ZoneCharacterControl.detailUserModelBufferCount < 0;

    IEnumerator DetailCharacterRequest()
    {
        while (true)
        {
            yield return Waiters.Seconds(1);
            ProcessDetailInfo();
        }
    }

    public void ProcessDetailInfo()
    {
        tempDistanceList.Clear();
        foreach (var zcc in ZCCList)
        {
            var isLoading = zcc.Model == null || (zcc.IsRide && zcc.rideModel == null);
            if (!IsSimple(zcc) || zcc.IsMyPC || isLoading)
                continue;
            if (zcc.GetCharacterAi().IsUser())
            {
                // Updates distanceSqr, by which the players are sorted below.
                zcc.CalcDistanceFromPC();
                tempDistanceList.Add(zcc);
            }
            else
            {
                AddToDetailPacket(zcc, reqDetailPacket);
            }
        }
        tempDistanceList.Sort(NearestFirst);
        foreach (var player in tempDistanceList)
        {
            // Allows one player more than DetailCharacterLimit.
            var isOverLimit = ZoneCharacterControl.detailUserModelCount > GameManager.Instance.DetailCharacterLimit;
            // Above the limit, removes a player who has left the area of interest.
            var hasRoom = !isOverLimit || ReserveDeleteUnmanaged();
            if (!hasRoom)
                break;
            AddToDetailPacket(player, reqDetailPacket);
        }
        ProcessDeleteInfo();
        SendRequestCharacterInfo();
        SendDeleteCharacterInfo();
    }

    public void AddToDetailPacket(ZoneCharacterControl zcc, CS_Zone_CharacterInfo packet)
    {
        var zId = zcc.GetCharacterAi().zId;
        if (!packet.zIdList.Contains(zId))
            packet.zIdList.Add(zId);
        zcc.charInfoState = eCharacterInfoState.RequestDetail;
    }

    public void SendRequestCharacterInfo() => SendAndClear(reqDetailPacket, reqDetailPacket.zIdList);

    static void SendAndClear<T>(T request, List<int> zIds) where T : IPacket
    {
        if (zIds.Count == 0)
            return;
        // SendPacket encodes the request immediately, so its list of ids can be cleared afterwards.
        NetworkManager.Instance.SendPacket(request);
        zIds.Clear();
    }

    /// <summary>Requests a character's details immediately, even if <see cref="GameManager.DetailCharacterLimit"/> is reached.</summary>
    public void RequestDetailInfo(int zId)
    {
        reqDetailPacket.zIdList.Add(zId);
        SendRequestCharacterInfo();
    }

    [PublicAPI]
    public void RequestDetailInfo(List<int> zIds)
    {
        reqDetailPacket.zIdList.AddRange(zIds);
        SendRequestCharacterInfo();
    }

    [PublicAPI]
    public void RequestDetailInfoAll()
    {
        foreach (var player in GetSimpleUsersArray())
            AddToDetailPacket(player, reqDetailPacket);
        SendRequestCharacterInfo();
    }

    [PublicAPI]
    public void RevertToSimpleAll()
    {
        foreach (var zcc in ZCCList)
        {
            if (zcc.GetCharacterAi().IsUser() && !zcc.IsMyPC && zcc.charInfoState == eCharacterInfoState.Detail)
                zcc.RevertSimple();
        }
    }

    [PublicAPI] public ZoneCharacterControl[] GetSimpleUsersArray() => [.. ZCCList.Where(static zcc => IsSimple(zcc) && zcc.GetCharacterAi().IsUser())];
    [PublicAPI] public ZoneCharacterControl[] GetSimpleMonsterAndFieldObject() => [.. ZCCList.Where(static zcc => IsSimple(zcc) && !zcc.GetCharacterAi().IsUser())];
    [PublicAPI] public int GetDetailUserCount() => ZCCList.Count(static zcc => !IsSimple(zcc) && zcc.GetCharacterAi().IsUser());
    [PublicAPI] public int GetDebugSimpleUserCount() => GetSimpleUsersArray().Length;

    static bool IsSimple(ZoneCharacterControl zcc) => zcc.charInfoState == eCharacterInfoState.Simple;

    /// <summary>Is not called: <see cref="ProcessDetailInfo"/> is used instead.</summary>
    [PublicAPI]
    public void ReqDetailInfoChecking()
    {
        var own = ZonePlayer.OwnCharacter;
        if (own == null || own.IsFlight)
            return;
        var players = GetSimpleUsersArray();
        var detailed = ZoneCharacterControl.detailUserModelCount;
        var limit = GameManager.Instance.DetailCharacterLimit;
        foreach (var zcc in GetSimpleMonsterAndFieldObject())
            AddToDetailPacket(zcc, reqDetailPacket);
        foreach (var player in players.Take(Math.Min(limit - detailed, PlayersPerCheck)))
        {
            AddToDetailPacket(player, reqDetailPacket);
            detailed++;
        }
        AddClosePlayers(players, detailed, (int)(limit * WidenedLimitFactor));
        SendRequestCharacterInfo();
    }

    /// <summary>Adds near players to the request for details. Adds distant players too if few are shown in detail.</summary>
    /// <param name="detailed">number of players whose details have arrived or were requested</param>
    void AddClosePlayers(ZoneCharacterControl[] players, int detailed, int limit)
    {
        if (detailed >= limit)
            return;
        var left = Math.Min(limit - detailed, PlayersPerCheck);
        var hasMuchRoom = DetailBufferIdle(detailed, limit);
        foreach (var player in players)
        {
            var distanceSqr = player.CalcDistanceFromPC();
            var isNear = IsDistanceIn(distanceSqr) || IsBuffderIdle(distanceSqr, detailed, limit);
            var isWanted = hasMuchRoom || isNear;
            if (player.IsFlight || !isWanted)
                continue;
            AddToDetailPacket(player, reqDetailPacket);
            left--;
            // Adds one player more than left initially allowed. ProcessDetailInfo also exceeds its limit by one.
            if (left < 0)
                return;
        }
    }

    /// <summary>Whether so few players are shown in detail that distant ones can be added too.</summary>
    static bool DetailBufferIdle(int current, int limit) => current < MathF.Ceiling(limit * IdleFraction);
    static bool IsDistanceIn(float distanceSqr) => distanceSqr < CloseBy * CloseBy;

    /// <summary>Whether a player is near enough for details: within one metre per free slot.</summary>
    static bool IsBuffderIdle(float distanceSqr, int detailed, int limit)
    {
        var room = limit - detailed;
        return room >= 1 && distanceSqr < room * room;
    }
}
