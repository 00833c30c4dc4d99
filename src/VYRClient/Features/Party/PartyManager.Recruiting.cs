/*
 * Keeps the last received page of public parties, sends requests to join them, and raises alarms
 * for incoming requests and for the reminder to find a party. SetPartyList must have stored a
 * party before SendPartyRequest can ask to join it. Two coroutines do the timing: SleepEvent holds
 * sleepRequestClick during the cooldown after a request, and PartyRecommandAlarm repeats the
 * reminder.
 */
using System.Collections;
using Engine;
using VYRShareLib;
using static VYRClient.AlarmManager;

namespace VYRClient;

// Public parties, requests to join, and the reminder to find a party.
public partial class PartyManager
{
    const int RequestSleepSeconds = 5, RecommandSeconds = 1800;

    readonly Dictionary<long, PartyDisplayPublic> dicPartylist = [];
    /// <summary>Whether the last request to join a party was sent less than <see cref="RequestSleepSeconds"/> ago.</summary>
    bool sleepRequestClick;
    /// <summary>
    /// The running reminder. Its loop has no end, so once set, this blocks further calls of
    /// StartPartyRecommandTimer.
    /// </summary>
    Coroutine? coRecommand;

    public short totalPage { get; set; }
    public int totalRow { get; set; }
    public short currentPage { get; set; }
    public Coroutine? coRequest { get; set; }
    public List<PartyRecommandInfo> listRecommandInfoFriends { get; } = [];

    /// <summary>Requests a page of the list of public parties.</summary>
    [PublicAPI] public void ReceivePartyList(short page) => ZonePacketHandler.SendPartyList(page);
    public void UpdatePartyList(List<PartyDisplayPublic> parties) => SetPartyList(parties);
    public PartyDisplayPublic? GetParty(long partyId) => dicPartylist.GetValueOrDefault(partyId);

    /// <summary>Replaces the list of public parties.</summary>
    public void SetPartyList(List<PartyDisplayPublic> parties)
    {
        dicPartylist.Clear();
        foreach (var party in parties)
        {
            // Finds duplicates within the new list only, since the dictionary was just cleared. If
            // party 7 comes with leader A and then with leader B, the first entry stays. If it
            // comes twice with leader A, the later entry replaces the earlier one.
            var known = GetParty(party.partyId);
            if (known is null || known.leaderName == party.leaderName)
                dicPartylist[party.partyId] = party;
        }
    }

    [PublicAPI]
    public void SendPartyRequest(long partyId)
    {
        if (IsSleepBtn(eSleepType.PartyRequest))
        {
            Toast.Say("UIPartyMsgNoPartyRequestIn5Sec");
            return;
        }
        // An unknown or private party ends the request silently and before the cooldown starts, so
        // the player can try another party at once.
        var party = GetParty(partyId);
        if (party is null || party.isPrivate)
            return;
        StartPartyBtnSleep(eSleepType.PartyRequest);
        ZonePacketHandler.SendPartyRequest(partyId);
        Toast.Say("UIPartyMsgPartyJoinRequested", party.leaderName);
    }

    [PublicAPI]
    public void StartPartyBtnSleep(eSleepType type)
    {
        if (type != eSleepType.PartyRequest)
            return; // the other buttons have no cooldown
        // Stops the earlier cooldown, which would otherwise end the new one too soon: after starts
        // at 0 and 3 seconds, the flag would be cleared at 5 instead of 8.
        StopCoroutine(coRequest);
        coRequest = StartCoroutine(SleepEvent(type));
    }

    [PublicAPI] public bool IsSleepBtn(eSleepType type) => type == eSleepType.PartyRequest && sleepRequestClick;

    public void SetSleepBtn(eSleepType type, bool sleep)
    {
        if (type == eSleepType.PartyRequest)
            sleepRequestClick = sleep;
    }

    /// <summary>Shows another player's request to join the party. Requests to a public party are not shown.</summary>
    [PublicAPI]
    public void SuccessRequest(CharacterDisplay requester)
    {
        // Also false without a party, so the request is then shown just as for a private party.
        var isPublic = myParty is { isPrivate: false };
        if (!isPublic)
            SuccessRequestAlarm(requester);
    }

    [PublicAPI]
    public void SuccessRequestAlarm(CharacterDisplay requester) =>
        AlarmManager.instance.AddAlarm(new(eAlarmType.PartyRequest, Id: (int)(requester.charGuId * 100), obj: requester, popupOpen: true, immediatelyOpen: true));

    [PublicAPI]
    public void RemovePartyAlarm()
    {
        AlarmManager.instance.DeleteAlarm(eAlarmType.PartyInvite);
        AlarmManager.instance.DeleteAlarm(eAlarmType.PartyRequest);
    }

    /// <summary>
    /// Does nothing while a reminder is running, even if the seconds differ.
    /// ForceStartPartyRecommandTimer restarts it instead.
    /// </summary>
    [PublicAPI] public void StartPartyRecommandTimer(int seconds) => coRecommand ??= StartCoroutine(PartyRecommandAlarm(seconds));

    [PublicAPI]
    public void ForceStartPartyRecommandTimer(int seconds)
    {
        StopCoroutine(coRecommand);
        coRecommand = StartCoroutine(PartyRecommandAlarm(seconds));
    }

    public void AddRecommandAlarm() => AlarmManager.instance.AddAlarm(new(eAlarmType.PartyRecommand, Id: 1, popupOpen: true, immediatelyOpen: true));

    IEnumerator SleepEvent(eSleepType type)
    {
        SetSleepBtn(type, sleep: true);
        yield return Waiters.Seconds(RequestSleepSeconds);
        SetSleepBtn(type, sleep: false);
    }

    /// <summary>Reminds the player to find a party, first after <paramref name="seconds"/>, then every half hour.</summary>
    IEnumerator PartyRecommandAlarm(int seconds)
    {
        while (true)
        {
            // Waits one second longer than asked: a start with 60 waits 61 seconds, and each later
            // round 1801.
            yield return Waiters.Seconds(seconds + 1);
            // Outside a zone, or with two or more such alarms present, this round is skipped and
            // the next check comes only after another full wait.
            if (SceneLoader.Instance.mSceneType == eSceneType.Zone && AlarmManager.instance.GetAlarm(eAlarmType.PartyRecommand).Count <= 1)
                AddRecommandAlarm();
            seconds = RecommandSeconds;
        }
    }
}
