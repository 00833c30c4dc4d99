/*
 * Lets tests stage scenes with made-up characters by feeding server messages straight to the
 * client. The constructor enters the meadow and empties it, so that other actors do not interfere.
 * Record builds the data of a character and Appear turns it into a control on the client. Update,
 * Hit, Act, Move and Leave then take that control and send events under its zId, so a character
 * must have appeared first.
 */
using System.Numerics;
using VYRClient;
using VYRShareLib;
using ServerAction = VYRShareLib.Action;

namespace ClientTests;

/// <summary>Creates characters that exist only on the client, and sends their events in the server's place.</summary>
public abstract class ActorGame : ZoneGame
{
    /// <summary>
    /// Record treats rows below Slime as players. Horse serves as a rideId.
    /// </summary>
    protected const int Warrior = 1, Assassin = 2, Slime = 1001, EliteBoar = 1008, Boss = 1009, Herbalist = 2001, Guard = 2015, Horse = 401;

    /// <summary>
    /// Raised before use, so the first character is 90001. The client finds characters by this id,
    /// so two must not share one.
    /// </summary>
    int _lastId = 90_000;

    protected ActorGame()
    {
        Enter(new() { ZoneId = Meadow });
        Stage.EmptyZone();
    }

    /// <summary>
    /// Measured from where the hero stands at the moment of the call, at his height.
    /// </summary>
    protected static VYRVector Beside(float east, float north) => new(Me.charAi.position + new Vector3(east, 0, north), 0, 0);

    protected Character Record(int row, float east = 2, Action<Character>? change = null)
    {
        _lastId++;
        var record = new Character
        {
            zId = _lastId, characterId = row, charGuId = row < Slime ? _lastId : 0, name = $"Guest{_lastId}", level = 5, styleId = 33,
            characterState = eCharacterState.Alive, currentHP = 1000, maxHP = 1000, moveSpeed = 5, position = Beside(east, 0),
        };
        // Runs last, so it can override any default above.
        change?.Invoke(record);
        return record;
    }

    /// <summary>Shows a character and waits for its first model.</summary>
    protected ZoneCharacterControl Appear(Character record)
    {
        Receive(new SC_SectionEvent { appearCharList = [record] });
        // Looked up right after the message, as the character exists before its model has loaded.
        var actor = Zone.FindCharacterByZid(record.zId)!;
        Until(() => actor.Model != null);
        Frames(2);
        return actor;
    }

    protected ZoneCharacterControl Appear(int row, float east = 2) => Appear(Record(row, east));

    /// <summary>Shows a player and waits for the model with his own equipment.</summary>
    protected ZoneCharacterControl AppearInFull(Character record)
    {
        var actor = Appear(record);
        Receive(new SC_Zone_CharacterInfo { CharList = [record] });
        Until(() => !actor.Model!.IsDummyModel());
        Seconds(0.5f);
        return actor;
    }

    protected void Update(ZoneCharacterControl actor, eDirtyFlag dirty, CharacterUpdateEvent update)
    {
        // Overwrites zId and dirtyFlag, so callers fill in just the changed values and name them
        // in dirty.
        update.zId = actor.charAi.zId;
        update.dirtyFlag = (int)dirty;
        Receive(new SC_SectionEvent { charUpdatePackageList = [update] });
    }

    /// <summary>
    /// The result travels in the update of the target; the attacker appears in it by id alone.
    /// </summary>
    protected void Hit(ZoneCharacterControl attacker, ZoneCharacterControl target, eActionResultType type, int amount, bool isCri = false, int unit = 0) =>
        Update(target, eDirtyFlag.None, new()
        {
            listActionResult = [new() { actorZID = attacker.charAi.zId, type = type, amount = amount, isCri = isCri, skillUnitId = unit }],
        });

    protected void Act(ZoneCharacterControl actor, eActionType type, ZoneCharacterControl target, int skillId = 0) => Receive(new SC_SectionEvent
    {
        battlePackageList = [new ServerAction { type = type, zId1 = actor.charAi.zId, zId2 = target.charAi.zId, skillId = skillId, pos1 = new(actor.charAi.position, 0, 0) }],
    });

    protected void Move(ZoneCharacterControl actor, VYRVector to) => Receive(new SC_SectionEvent
    {
        positionDic = new() { [actor.charAi.zId] = new MovePath { zId = actor.charAi.zId, dest = to, moveType = eMoveType.Stop } },
    });

    protected void Leave(ZoneCharacterControl actor) => Receive(new SC_SectionEvent { disappearCharList = [actor.charAi.zId] });
}
