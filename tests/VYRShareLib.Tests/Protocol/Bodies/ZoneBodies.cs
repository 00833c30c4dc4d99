/*
 * Covers the messages of the zone: characters, movement, spawning, events, object actions and time
 * limits. The first group of rows checks building blocks such as Character and MovePath on their
 * own, and the second checks the messages, some of which embed those blocks. BodiesTests takes the
 * rows from All, compares the encoded bytes and then decodes them into an equal object. A change
 * to a building block can therefore break rows in both groups.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol.Bodies;

static class ZoneBodies
{
    /// <summary>
    /// A negative number is extended to 64 bits before it is cut into groups of 7, so -1 needs ten
    /// bytes. Enum members and results with that value use the same text. NoDate begins with its
    /// length but has no field tag, which each row puts in front.
    /// </summary>
    const string MinusOne = "FF FF FF FF FF FF FF FF FF 01", NoDate = "04 08 01 10 0F";

    /// <summary>
    /// Members with a nonzero initial value are written even if the row does not set them, which is
    /// why a new CS_ZonePhase gives 08 05, and embedded objects appear even when empty, like 8A 01
    /// 00 in Character. In skillIdentity, the entry is 9 bytes long: the key 08 01, then 12 05 and
    /// the five bytes of the skill. A null value leaves only the key. The end date 1970-01-01 01:30
    /// is 90 minutes after the epoch: 90 is zigzag-encoded as 180 (B4 01), and 10 02 gives minutes
    /// as the unit. Action is qualified because System has a type of that name.
    /// </summary>
    public static IEnumerable<TheoryDataRow<object, string>> All =>
    [
        new(new VYRVector { X = 1500, Z = -2250, _angle = 900 }, "08 DC 0B 18 B6 EE FF FF FF FF FF FF FF 01 20 84 07"),
        new(new Character { zId = 5 }, "08 05 8A 01 00"),
        new(new Character { level = -1 }, $"68 {MinusOne} 8A 01 00"),
        new(new Character { nobleTitle = eNobleTitleType.master }, "50 64 8A 01 00"),
        new(new Character { moveSpeed = 1.5f, guildName = "" }, "85 01 00 00 C0 3F 8A 01 00 B2 01 00"),
        new(new Character { skillIdentity = { [eSkillSlot.Attack] = new() { skillId = 1001, skillLevel = 3 } } }, "8A 01 00 9A 01 09 08 01 12 05 08 E9 07 10 03"),
        new(new Character { skillIdentity = { [eSkillSlot.None] = null! } }, "8A 01 00 9A 01 02 08 00"),
        new(new CharStatusEffect { deletedFlag = 255, afterPos = new() }, "28 FF 01 4A 00"),
        new(new CharacterRestriction(), $"2A {NoDate} 32 {NoDate}"),
        new(new VYRShareLib.Action(), "2A 00"),
        new(new UserCommand(), "3A 00"),
        new(new Position(), "12 00"),
        new(new MovePath { moveType = eMoveType.Jump, flightId = 7 }, "1A 00 20 03 4A 00 58 07"),
        new(new ActionResult { type = eActionResultType.Cancel }, "10 0B"),
        new(new CharacterUpdateEvent(), ""),
        new(new CharacterUpdateEvent { zId = 12, dirtyFlag = 9, level = 31 }, "08 0C 10 1F 40 09"),
        new(new DropItem(), $"52 {NoDate} 5A 00"),
        new(new ContentSwitch { contentType = 3, isOn = 1 }, "08 03 10 01"),
        new(new DebugState { aiState = eAiDecision.Fallback }, "10 07"),

        new(new CS_ZoneEnter(), ""),
        new(new CS_ZoneEnter { zoneChangeType = eZoneChangeType.GoLobby }, "20 09"),
        new(new CS_ZoneLoadingFinish { navmeshVersion = 1 }, "10 01"),
        new(new CS_ZoneMySpawnInfo { isLayerSpawn = true }, "08 01"),
        new(new SC_ZoneMySpawnInfo(), "0A 00"),
        new(new CS_ZoneReSpawn { spawnType = eSpawnType.ReviveSpawnByCurrency }, "08 0B"),
        new(new SC_ZoneMySpawn(), $"1A 03 8A 01 00 3A 00 4A {NoDate} 52 {NoDate}"),
        new(new CS_MovePath(), "12 04 1A 00 4A 00"),
        new(new SC_MovePath(), "22 04 1A 00 4A 00"),
        new(new CS_ZoneTrigger { triggerID = 7, nValue = { 1, 2 }, strValue = { "a" } }, "08 07 10 01 10 02 22 01 61"),
        new(new SC_SectionEvent(), ""),
        new(new SC_SectionEvent { positionDic = { [0] = new() } }, "12 08 08 00 12 04 1A 00 4A 00"),
        new(new SC_SectionEvent { disappearCharList = { 5, 0 }, disappearDetailDic = { [7] = null! } }, "18 05 18 00 52 02 08 07"),
        new(new CS_ZonePhase(), "08 05"),
        new(new CS_ZonePhase { phase = eZoneState.Fail }, $"08 {MinusOne}"),
        new(new SC_ZonePhase(), $"42 {NoDate}"),
        new(new SC_ZonePhase { endDate = new(1970, 1, 1, 1, 30, 0) }, "42 05 08 B4 01 10 02"),
        new(new SC_ZoneEventNotify(), $"1A 00 52 {NoDate}"),
        new(new SC_ZoneObjectUpdate { actionType = eObjectActionType.__MAX__, allianceId = 255 }, "18 10 28 FF 01"),
        new(new SC_ZoneLayerSpawn { isEnter = true }, "08 01"),
        new(new CS_ZoneReturnBase(), ""),

        new(new CS_ObjectAction { objectType = eObjectType.Ride, objectId = 1234, actionType = eObjectActionType.Active }, "08 04 10 D2 09 18 02"),
        new(new SC_ObjectAction { objectType = eObjectType.Ride, objectId = 1234, actionType = eObjectActionType.Active, stateFlag = eStateFlag.RideHource }, "10 04 18 D2 09 20 02 30 01"),
        new(new SC_ObjectAction { result = eCommonResult.EnterWait, objectType = eObjectType.Object, objectId = 5000, actionType = eObjectActionType.Active }, "08 D1 FD FF FF FF FF FF FF FF 01 10 01 18 88 27 20 02"),
        new(new CS_SyncEvent { eventName = "abc", eventId = 5 }, "0A 03 61 62 63 10 05"),
        new(new CS_SyncEvent { eventName = "abc", eventId = 5, ownerType = eSyncEventOwnerType.Character, ownerId = 1001, ownerZid = 7 }, "0A 03 61 62 63 10 05 18 01 20 E9 07 28 07"),
        new(new SC_SyncEvent { eventName = "abc", eventId = 5, syncTaskType = eSyncTaskType.ZoneTo }, "12 03 61 62 63 18 05 28 02"),
        new(new CS_SyncEventActorHp { charIdList = { 5, 0, 5 } }, "08 05 08 00 08 05"),
        new(new SC_SyncEventActorHp { charIdHPDict = { [7] = 0 } }, "12 04 08 07 10 00"),
        new(new CS_Zone_CharacterInfo { zIdList = { 5, 300 } }, "08 05 08 AC 02"),
        new(new SC_Zone_CharacterInfo_Delete { delCharList = { 7 } }, "08 07"),
        new(new SC_Zone_CommunityMember_List { memberList = { new() } }, "12 02 32 00"),
        new(new CommunityMemberMapInfo { level = 30, zoneId = 101, position = new() { X = 1500 } }, "10 1E 18 65 32 03 08 DC 0B"),
        new(new CS_Zone_TimeLimit_Buy { timeGroupId = 5 }, "08 05"),
        new(new SC_Zone_TimeLimit_Buy(), "12 00"),
        new(new SC_Zone_TimeLimit_Buy { timeLimitZone = { timeGroupId = 3, processTime = 600, totalTime = 3600, buyCount = 1 } }, "12 0E 08 03 15 00 00 16 44 1D 00 00 61 45 20 01"),
        new(new SC_ZoneEmergencyEscape { result = eCommonResult.InternalError }, $"08 {MinusOne}"),
    ];
}
