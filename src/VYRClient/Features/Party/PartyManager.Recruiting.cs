using System.Collections;
using Engine;
using VYRShareLib;
using static VYRClient.AlarmManager;

namespace VYRClient;

// The list of public parties, requests to join one, and the reminder to find a party.
public partial class PartyManager
{
    const int RequestSleepSeconds = 5, RecommandSeconds = 1800;

    readonly Dictionary<long, PartyDisplayPublic> dicPartylist = [];
    bool sleepRequestClick;
    Coroutine? coRecommand;

    public short totalPage { get; set; }
    public int totalRow { get; set; }
    public short currentPage { get; set; }
    public Coroutine? coRequest { get; set; }
    public List<PartyRecommandInfo> listRecommandInfoFriends { get; } = [];

    public void ReceivePartyList(short page) => ZonePacketHandler.SendPartyList(page);
    public void UpdatePartyList(List<PartyDisplayPublic> parties) => SetPartyList(parties);
    public PartyDisplayPublic? GetParty(long partyId) => dicPartylist.GetValueOrDefault(partyId);

    public void SetPartyList(List<PartyDisplayPublic> parties)
    {
        dicPartylist.Clear();
        foreach (var party in parties)
        {
            if (GetParty(party.partyId) is not { } known || known.leaderName == party.leaderName)
                dicPartylist[party.partyId] = party;
        }
    }

    public void SendPartyRequest(long partyId)
    {
        if (IsSleepBtn(eSleepType.PartyRequest))
        {
            Toast.Say("UIPartyMsgNoPartyRequestIn5Sec");
            return;
        }
        if (GetParty(partyId) is not { isPrivate: false } party)
            return;
        StartPartyBtnSleep(eSleepType.PartyRequest);
        ZonePacketHandler.SendPartyRequest(partyId);
        Toast.Say("UIPartyMsgPartyJoinRequested", party.leaderName);
    }

    public void StartPartyBtnSleep(eSleepType type)
    {
        if (type != eSleepType.PartyRequest)
            return;
        StopCoroutine(coRequest);
        coRequest = StartCoroutine(SleepEvent(type));
    }

    public bool IsSleepBtn(eSleepType type) => type == eSleepType.PartyRequest && sleepRequestClick;

    public void SetSleepBtn(eSleepType type, bool sleep)
    {
        if (type == eSleepType.PartyRequest)
            sleepRequestClick = sleep;
    }

    public void SuccessRequest(CharacterDisplay requester)
    {
        if (myParty is not { isPrivate: false })
            SuccessRequestAlarm(requester);
    }

    public void SuccessRequestAlarm(CharacterDisplay requester) =>
        instance.AddAlarm(new(eAlarmType.PartyRequest, (int)(requester.charGuId * 100), obj: requester, popupOpen: true, immediatelyOpen: true));

    public void RemovePartyAlarm()
    {
        instance.DeleteAlarm(eAlarmType.PartyInvite);
        instance.DeleteAlarm(eAlarmType.PartyRequest);
    }

    public void StartPartyRecommandTimer(int seconds) => coRecommand ??= StartCoroutine(PartyRecommandAlarm(seconds));

    public void ForceStartPartyRecommandTimer(int seconds)
    {
        StopCoroutine(coRecommand);
        coRecommand = StartCoroutine(PartyRecommandAlarm(seconds));
    }

    public void AddRecommandAlarm() => instance.AddAlarm(new(eAlarmType.PartyRecommand, Id: 1, popupOpen: true, immediatelyOpen: true));

    IEnumerator SleepEvent(eSleepType type)
    {
        SetSleepBtn(type, sleep: true);
        yield return Waiters.Seconds(RequestSleepSeconds);
        SetSleepBtn(type, sleep: false);
    }

    IEnumerator PartyRecommandAlarm(int seconds)
    {
        while (true)
        {
            yield return Waiters.Seconds(seconds + 1);
            if (SceneLoader.Instance.mSceneType == eSceneType.Zone && instance.GetAlarm(eAlarmType.PartyRecommand).Count <= 1)
                AddRecommandAlarm();
            seconds = RecommandSeconds;
        }
    }
}
