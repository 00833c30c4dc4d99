/*
 * Feeds hand-made server messages to a client that has entered a zone, then compares its
 * characters and its requests with what the messages should cause. Once the hero has arrived, the
 * constructor makes the connection deaf, so the local server does not answer or interfere.
 * Characters are placed relative to the hero, and their ids are chosen by the tests. Requests are
 * still recorded while the connection is deaf, which is how the tests see which records the client
 * asks for or gives up.
 */
using System.Numerics;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests how <see cref="SC_SectionEvent"/> changes the client's list of characters.</summary>
public sealed class SectionEventTests : ZoneGame
{
    /// <summary>
    /// Wolf and Warrior are values for characterId, the kind of character: a monster and a player.
    /// The other three are zIds, which identify one character in the zone.
    /// </summary>
    const int Wolf = 1002, Warrior = 1, First = 9001, Second = 9002, Third = 9003;

    public SectionEventTests()
    {
        Enter();
        Seconds(1.1f, 0.1f);
        // Clears the requests of the arrival, so later assertions see only what the test itself
        // caused.
        Pipe.Forget();
        Pipe.IsDeaf = true;
    }

    /// <summary>
    /// Measured from the hero's position at the time of the call, so an expected value is only
    /// right while he stands still. The offset of 3 in z keeps characters off his own spot.
    /// </summary>
    static VYRVector Near(float east) => new(Me.Transform.Position + new Vector3(east, 0, -3), 0, 0);

    static Character Someone(int zId, int row, float east = 0) => new()
    {
        zId = zId, characterId = row, name = $"No{zId}", level = 1, currentHP = 10, maxHP = 10, moveSpeed = 3, styleId = 33,
        characterState = eCharacterState.Alive, position = Near(east),
    };

    static MovePath Path(int zId, eMoveType type, float east = 12) => new() { zId = zId, moveType = type, dest = Near(east) };

    static bool IsShown(int zId) => Zone.FindCharacterByZid(zId) != null;

    int[] Dropped => [.. Sent<CS_Zone_CharacterInfo_Delete>().SelectMany(request => request.zIdList)];

    /// <summary>Adds a player whose full character record the client has, and moves him out of the server's view range.</summary>
    void WalkAway(int zId)
    {
        // The order matters: the player has to exist before he gets his full record, and he must
        // be walking when the server reports him gone. Together these let the client keep him as
        // an unmanaged character instead of removing him.
        Receive(new SC_SectionEvent { appearCharList = [Someone(zId, Warrior)] });
        Zone.FindCharacterByZid(zId)!.ResetCharacter(Someone(zId, Warrior));
        Receive(new SC_SectionEvent { positionDic = { [zId] = Path(zId, eMoveType.Move) } });
        Receive(new SC_SectionEvent { disappearCharList = [zId], disappearDetailDic = { [zId] = Path(zId, eMoveType.Move) } });
    }

    [Fact]
    public void Unknown_ids_in_a_section_event_do_not_stop_its_other_entries()
    {
        // An id that exists neither as a character in the zone nor as a row of a table. It is used
        // in almost every list of the event, mixed with valid entries that still have to take
        // effect.
        const int nobody = 777_777;
        var oddlyDressed = Someone(Third, Warrior);
        oddlyDressed.equipLookId = nobody;
        oddlyDressed.weaponMainId = nobody;
        var before = Zone.ZCCList.Count;
        Receive(new SC_SectionEvent
        {
            appearCharList = [Someone(First, nobody), oddlyDressed, Someone(Second, Wolf)],
            dropItemInfoList = [new DropItem { itemId = nobody, dropUserzId = nobody, ownerCharzId = nobody }],
            battlePackageList = [new() { type = eActionType.Attack1, zId1 = nobody, zId2 = Second }, new() { type = eActionType.Attack1, zId1 = Second, zId2 = nobody }],
            charUpdatePackageList = [new CharacterUpdateEvent { zId = nobody }],
            disappearCharList = [nobody],
            dieCharList = [nobody],
            positionDic = { [nobody] = Path(nobody, eMoveType.Move), [Second] = Path(Second, eMoveType.Move, 3) },
            unManagedDetailPositionDic = { [nobody] = Path(nobody, eMoveType.Move) },
        });
        // Delivers the full record with the unknown equipment too, because the event alone does
        // not cover that way in.
        Zone.FindCharacterByZid(Third)!.ResetCharacter(oddlyDressed);
        // Long enough for the walk of 3 units at speed 3, which takes about one second.
        Seconds(2.5f);
        ExpectError($"character {nobody}");
        // Removes only errors that name the unknown id, so an unrelated error stays in the list.
        Errors.RemoveAll(error => error.Contains($"{nobody}"));
        // Of the three new characters, the one with the unknown characterId is not added, which
        // leaves two. The list and the dictionary have to agree.
        Assert.Equal((before + 2, before + 2), (Zone.ZCCList.Count, Zone.ZCCDictionary.Count));
        Assert.Equal(((Vector3)Near(3)).X, Zone.FindCharacterByZid(Second)!.Transform.Position.X, 0.3f);
        // The unknown id occurs in several lists, yet the client asks only once to drop it.
        Assert.Equal([nobody], Dropped);
    }

    /// <summary>
    /// Zero is a valid zId here and must not be taken for a missing target.
    /// </summary>
    [Fact]
    public void A_skill_on_a_target_with_the_id_0_causes_no_error()
    {
        var skill = SkillManager.instance.GetSkillList()[0];
        Receive(new SC_SectionEvent { appearCharList = [Someone(First, Wolf), Someone(0, Wolf)] });
        Assert.True(IsShown(0));
        Receive(new SC_SectionEvent
        {
            battlePackageList = [new() { type = eActionType.SkillApply, zId1 = First, zId2 = 0, skillId = skill.skillId, skillLevel = skill.skillLevel }],
        });
        Assert.Empty(Errors);
    }

    [Fact]
    public void Section_events_never_duplicate_a_character_or_remove_the_hero()
    {
        int own = Me.GetCharacterAi().zId, before = Zone.ZCCList.Count;
        var place = Me.Transform.Position;
        // First is listed as appearing at 0 and as spawning at 5: one character must result, at 5.
        // Second spawns and dies in the same event and must be gone afterwards. The hero's own id
        // among the dead must have no effect.
        Receive(new SC_SectionEvent
        {
            appearCharList = [Someone(First, Wolf)], spawnCharList = [Someone(First, Wolf, 5), Someone(Second, Wolf)], dieCharList = [Second, own],
        });
        Assert.Equal(((Vector3)Near(5)).X, Zone.FindCharacterByZid(First)!.Transform.Position.X, 0.3f);
        Assert.False(IsShown(Second));

        // Names First as both appearing and disappearing, and the hero as disappearing and walking
        // 12 units east. The count must still be one above the start, and the hero must not have
        // moved.
        Receive(new SC_SectionEvent { appearCharList = [Someone(First, Wolf)], disappearCharList = [First, own], positionDic = { [own] = Path(own, eMoveType.Move) } });
        Seconds(0.5f);
        Assert.Equal(before + 1, Zone.ZCCList.Count);
        Assert.Equal(place, Me.Transform.Position);
    }

    /// <summary>
    /// A dead character leaves the lookup by id at once, while its body stays visible. That frees
    /// the id for a new character, so the body has to be removed by its object and not by its id.
    /// </summary>
    [Fact]
    public void Removing_a_dead_body_does_not_remove_a_new_character_with_its_id()
    {
        Receive(new SC_SectionEvent { appearCharList = [Someone(First, Wolf)] });
        var body = Zone.FindCharacterByZid(First)!;
        Receive(new SC_SectionEvent { dieCharList = [First] });
        Assert.False(IsShown(First));
        Assert.True(body.Object.Active);

        Receive(new SC_SectionEvent { spawnCharList = [Someone(First, Wolf)] });
        Zone.RemoveCharacter(body, 0);
        // Lets the body's removal run to its end, so that a removal by id would have hit the new
        // character by now.
        Seconds(5.1f, 0.1f);
        Assert.True(IsShown(First));
        Assert.False(body.Object.Active);
    }

    [Fact]
    public void A_player_who_walks_out_of_view_range_stays_visible_until_he_stops()
    {
        WalkAway(First);
        Assert.True(Zone.IsUnmanagedCharacterByZid(First));
        // Appearing again under the same id turns the unmanaged player back into a normal one.
        Receive(new SC_SectionEvent { appearCharList = [Someone(First, Warrior)] });
        Assert.True(IsShown(First));
        Assert.False(Zone.IsUnmanagedCharacterByZid(First));

        WalkAway(Second);
        Assert.Empty(Dropped);
        // For an unmanaged player the Stop is the end: he disappears, and only then does the
        // client tell the server to drop his record.
        Receive(new SC_SectionEvent { unManagedDetailPositionDic = { [Second] = Path(Second, eMoveType.Stop) } });
        Assert.False(IsShown(Second));
        Assert.Equal([Second], Dropped);
    }

    [Fact]
    public void A_character_in_a_reused_actor_is_not_removed_with_the_previous_one()
    {
        WalkAway(First);
        // First is removed directly while a deletion may still be noted for him. The wolf that
        // appears next can get his actor, so processing the deletions must not hit the wolf.
        Zone.RemoveCharacterWithoutPC(First, 0);
        Receive(new SC_SectionEvent { appearCharList = [Someone(Second, Wolf)] });
        Zone.ProcessDeleteInfo();
        Assert.True(IsShown(Second));
    }

    [Fact]
    public void Details_are_requested_only_for_the_nearest_players_within_the_limit()
    {
        GameManager.Instance.ApplyDetailCharacterLimit(GameConfig.eGameQuality.Low);
        // Stops the zone's own coroutines, so that the single expected request comes from the
        // direct call of ProcessDetailInfo below.
        Zone.StopAllCoroutines();
        WalkAway(Third);
        int[] crowd = [.. Enumerable.Range(8000, 20)];
        // Player 8000 stands at 0 and player 8019 at 9.5 units east. They arrive farthest first,
        // so a request in the order of distance proves that the client sorts them. The wolf at 15
        // is farther away than all of them and is still requested.
        Receive(new SC_SectionEvent { appearCharList = [Someone(First, Wolf, 15), .. crowd.Reverse().Select(zId => Someone(zId, Warrior, (zId - 8000) * 0.5f))] });
        Frames(10);
        Zone.ProcessDetailInfo();

        // The client requests the full records of First, a monster, and of as many players as DetailCharacterLimit: the limit also counts the hero, but
        // allows one player more. The record of Third, a player out of view range, is dropped to make room.
        Assert.Equal([First, .. crowd[..15]], Assert.Single(Sent<CS_Zone_CharacterInfo>()).zIdList);
        Assert.Equal([Third], Dropped);
        // The nearest and the farthest player have no full record yet, but are visible as placeholder models.
        Assert.True(IsSeen(crowd[0]));
        Assert.True(IsSeen(crowd[^1]));
        bool IsSeen(int zId) => Zone.FindCharacterByZid(zId)!.Model!.Object.AllInChildren<Engine.Renderer>().Exists(renderer => renderer.Enabled);

        Receive(new SC_SectionEvent { disappearCharList = [.. crowd] });
        // The one remaining detailed model is the hero's own, so the crowd has given back its
        // share of the count.
        Assert.Equal(1, ZoneCharacterControl.detailUserModelCount);
    }

    [Fact]
    public void A_rejected_move_puts_the_hero_back_to_the_servers_position()
    {
        var place = Near(4);
        // The rejection carries the valid position in dest, 4 units east of where the hero stands.
        Receive(new SC_MovePath { result = eCommonResult.InvalidArgument, movePath = new MovePath { dest = place } });
        Seconds(1.5f);
        Assert.Equal(((Vector3)place).X, Me.Transform.Position.X, 0.3f);
    }
}
