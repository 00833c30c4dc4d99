using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes a character say its line from time to time, if the player is near.</summary>
sealed class AmbientDialogue
{
    const float DefaultTalkTimeSec = 10, Earshot = 10;
    const int LongestExtraSeconds = 20;

    Coroutine? _coroutine;
    float _talkingDelayStartTime, _talkDelayTimeSec;

    /// <summary>Stops and clears the timer, so that another character can use it.</summary>
    public void Reset()
    {
        Stop();
        _talkingDelayStartTime = _talkDelayTimeSec = 0;
    }

    /// <summary>Starts the timer, or resumes it after <see cref="Stop"/>.</summary>
    public void Start(ZoneCharacterBehavior speaker) => _coroutine ??= speaker.StartBehaviorCoroutine(CoUpdateTalk(speaker.zoneCharControl));

    public void Stop()
    {
        _coroutine?.Stop();
        _coroutine = null;
    }

    static float GetRandomTalkDelaySec(float basicDelaySec) => basicDelaySec + DataManager.Instance.dataRandom.Next(LongestExtraSeconds);

    /// <summary>Returns the seconds until the next line. Resumes an interrupted delay.</summary>
    float GetStartTalkDelaySec()
    {
        if (_talkingDelayStartTime == 0)
            return GetRandomTalkDelaySec(basicDelaySec: 0);
        var waited = Clock.Time - _talkingDelayStartTime;
        return waited < _talkDelayTimeSec ? _talkDelayTimeSec - waited : _talkDelayTimeSec;
    }

    IEnumerator CoUpdateTalk(ZoneCharacterControl speaker)
    {
        _talkDelayTimeSec = GetStartTalkDelaySec();
        while (true)
        {
            _talkingDelayStartTime = Clock.Time;
            yield return Waiters.Seconds(_talkDelayTimeSec);
            // Sets the default delay, which field objects keep. Talking characters get a random delay below.
            _talkDelayTimeSec = DefaultTalkTimeSec;
            var rules = speaker.GetCharacterAi();
            var row = rules.GetCharacterStatData();
            if (rules.IsFieldObject() || row?.Interaction is not { } interaction || row.IsBattleFieldObject)
                continue;
            if (interaction.DialogueKEY is { Length: > 0 } line && ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().Distance(rules) < Earshot)
                speaker.ChatMsg(Localization.Get(line), eChatType.Normal);
            _talkDelayTimeSec = GetRandomTalkDelaySec(DefaultTalkTimeSec);
        }
    }
}
