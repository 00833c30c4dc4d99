using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Has nothing to offer, but now and then says its line to a player who stands near.</summary>
public class ZoneCharacterBehavior_Idle : BehaviorBase<ZoneCharacterBehavior_Idle>
{
    const float DefaultTalkTimeSec = 10, Earshot = 10;
    const int LongestExtraSeconds = 20;

    Routine? _coIdleExe;
    float _talkingDelayStartTime, _talkDelayTimeSec;

    public override BehaviorID behaviorID => BehaviorID.Idle;

    public override void Init(ZoneCharacterBehavior zcb)
    {
        StopIdleState();
        base.Init(zcb);
        _talkingDelayStartTime = _talkDelayTimeSec = 0;
    }

    public override bool CanInteraction() => false;

    protected override void OnEnable(bool isEnable)
    {
        if (!isEnable)
            StopIdleState();
        else if (_coIdleExe is null)
            StartIdleState();
    }

    void StartIdleState() => _coIdleExe = _zoneCharBehavior.StartBehaviorRoutine(CoUpdateTalk(GetStartTalkDelaySec()));
    void StopIdleState() => Stop(ref _coIdleExe);

    static float GetRandomTalkDelaySec(float basicDelaySec) => basicDelaySec + DataManager.Instance.dataRandom.Next(LongestExtraSeconds);

    /// <summary>A wait that was broken off goes on.</summary>
    float GetStartTalkDelaySec()
    {
        if (_talkingDelayStartTime == 0)
            return GetRandomTalkDelaySec(0);
        float waited = Clock.Time - _talkingDelayStartTime;
        return waited < _talkDelayTimeSec ? _talkDelayTimeSec - waited : _talkDelayTimeSec;
    }

    IEnumerator CoUpdateTalk(float startTalkDelaySec)
    {
        _talkDelayTimeSec = startTalkDelaySec;
        while (true)
        {
            _talkingDelayStartTime = Clock.Time;
            yield return Waiters.Seconds(_talkDelayTimeSec);
            _talkDelayTimeSec = DefaultTalkTimeSec;
            if (Rules.IsFieldObject() || Rules.GetCharacterStatData() is not { Interaction: { } interaction, IsBattleFieldObject: false })
                continue;
            if (ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().Distance(Rules) < Earshot)
                DoChat(interaction.DialogueKEY);
            _talkDelayTimeSec = GetRandomTalkDelaySec(DefaultTalkTimeSec);
        }
    }

    void DoChat(string? textKey)
    {
        if (!string.IsNullOrEmpty(textKey))
            zoneCharControl.ChatMsg(Localization.Get(textKey), eChatType.Normal);
    }
}
