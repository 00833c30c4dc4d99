using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>
/// Applies what the server tells of the characters in sight. A player who walks out of the server's sight may stay for a while as
/// "unmanaged", so that nobody vanishes in the middle of a step.
/// </summary>
public partial class ZoneManager
{
    const float UnmanagedReach = 150;

    readonly List<ZoneCharacterControl> unManagedCharacterList = [];

    /// <summary>Collects the ids of those of whom the server need not tell any more.</summary>
    readonly CS_Zone_CharacterInfo_Delete deleteDetailPacket = new();

    public void ProcessMovePath(MovePath path) => ProcessMovePath(FindCharacterByZid(path.zId), path);

    public void ProcessMovePath(ZoneCharacterControl? zcc, MovePath path)
    {
        if (zcc == null || zcc.IsMyPC)
            return;
        if (path.IsFlight())
        {
            zcc.MoveFlight(path.flightId, (Vector3)path.flightRndPos, path.processingTime);
            return;
        }
        if (path.IsJump())
            zcc.AnimateJump();
        zcc.MovePosition(path.dest, path.IsStop(), false);
    }

    public void ProcessDropItem(DropItem drop)
    {
        if (drop.itemId != 0)
            RewardUtil.EffectPlayDropItemToPlayer(FindCharacterByZid(drop.dropUserzId), [new Item { itemId = drop.itemId }], FindCharacterByZid(drop.ownerCharzId));
    }

    public void ProcessBattleEvent(List<VYRShareLib.Action> actions)
    {
        foreach (var action in actions)
        {
            if (ZCCDictionary.TryGetValue(action.zId1, out var actor))
                actor.ProcessAction(action);
            else if (action.type == eActionType.Teleport)
                EffectManager.PlayEffect((int)EffectManager.eEffectId.Teleport, (Vector3)action.pos1);
        }
    }

    public void ProcessCharacterUpdateEvent(List<CharacterUpdateEvent> updates)
    {
        foreach (var update in updates)
        {
            if (ZCCDictionary.TryGetValue(update.zId, out var zcc) && ZoneCharacterControl.IsValidZcc(zcc))
                zcc.ProcessCharacterUpdateEvent(update);
        }
    }

    /// <summary>Keeps a walking player of whom the details are known, while the budget allows. Anybody else is noted as dropped.</summary>
    public bool AddUnmanagedList(ZoneCharacterControl? zcc, eMoveType moveType)
    {
        if (zcc == null)
            return false;
        var rules = zcc.GetCharacterAi();
        if (!rules.IsUser() || zcc.charInfoState == eCharacterInfoState.Simple || moveType != eMoveType.Move || IsDetailOverdrawn)
        {
            AddDeleteUnmanagedList(rules.zId);
            return false;
        }
        if (!unManagedCharacterList.Contains(zcc))
            unManagedCharacterList.Add(zcc);
        return true;
    }

    public void AddDeleteUnmanagedList(int zId)
    {
        if (zId != 0)
            deleteDetailPacket.zIdList.Add(zId);
    }

    public bool RemoveUnmanagedList(ZoneCharacterControl? zcc) => zcc != null && unManagedCharacterList.Remove(zcc);

    public ZoneCharacterControl? FindUnmanagedCharacterByZid(int zId) =>
        ZCCDictionary.TryGetValue(zId, out var zcc) && unManagedCharacterList.Contains(zcc) ? zcc : null;

    public bool IsUnmanagedCharacterByZid(int zId) => FindUnmanagedCharacterByZid(zId) != null;

    public void ProcessUnmanagedMovePath(MovePath path)
    {
        var zcc = FindUnmanagedCharacterByZid(path.zId);
        if (zcc == null)
            AddDeleteUnmanagedList(path.zId);
        else if (path.moveType == eMoveType.Move && zcc.GetLocomotion().IsMoving)
            ProcessMovePath(zcc, path);
        else
            ReserveDeleteUnmanaged(zcc);
    }

    /// <summary>Removes the character now. The server hears of it with the next list of the dropped.</summary>
    public void ReserveDeleteUnmanaged(ZoneCharacterControl? zcc)
    {
        if (zcc == null)
            return;
        RemoveUnmanagedList(zcc);
        AddDeleteUnmanagedList(zcc.GetCharacterAi().zId);
        RemoveCharacterWithoutPC(zcc, delay: 0);
    }

    /// <summary>The same for the one that has been unmanaged for longest. False when there is none.</summary>
    public bool ReserveDeleteUnmanaged()
    {
        if (unManagedCharacterList.Count == 0)
            return false;
        ReserveDeleteUnmanaged(unManagedCharacterList[0]);
        return true;
    }

    /// <summary>Drops the unmanaged who stand still, are far away or cost too much.</summary>
    public void ProcessDeleteInfo()
    {
        for (var i = unManagedCharacterList.Count - 1; i >= 0; i--)
        {
            var zcc = unManagedCharacterList[i];
            if (IsDetailOverdrawn || !zcc.GetLocomotion().IsMoving || zcc.CalcDistanceFromPC() > UnmanagedReach * UnmanagedReach)
                ReserveDeleteUnmanaged(zcc);
        }
    }

    public void DeleteUnmanaged(int zId) => DeleteUnmanaged(FindUnmanagedCharacterByZid(zId));

    public void DeleteUnmanaged(ZoneCharacterControl? zcc)
    {
        ReserveDeleteUnmanaged(zcc);
        SendDeleteCharacterInfo();
    }

    public void DeleteUnmanaged(List<ZoneCharacterControl> characters)
    {
        foreach (var zcc in characters)
            ReserveDeleteUnmanaged(zcc);
        SendDeleteCharacterInfo();
    }

    public void SendDeleteCharacterInfo() => SendAndClear(deleteDetailPacket, deleteDetailPacket.zIdList);

    public void SendDeleteCharacterInfo(int zId)
    {
        deleteDetailPacket.zIdList.Add(zId);
        SendDeleteCharacterInfo();
    }

    public void SendDeleteCharacterInfo(List<int> zIds)
    {
        deleteDetailPacket.zIdList.AddRange(zIds);
        SendDeleteCharacterInfo();
    }
}
