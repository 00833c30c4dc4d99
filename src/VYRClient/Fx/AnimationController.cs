using Engine;

namespace VYRClient;

/// <summary>Plays the animation clips of a door or a weapon.</summary>
public class AnimationController : Component, IClipEvents
{
    const int MaxBaseStates = 5, Loop = 2;
    const float Fade = 0.3f;
    const string BasePrefix = "base", EffectPrefix = "eff";

    /// <summary>Clips and effects of a lasting base state or a one-time event state.</summary>
    public sealed class AniStateInfo
    {
        public string Name = "", clipName = "", clipStartName = "", clipEndName = "";
        public int effectId, effectStartId, effectEndId, wrapMode;
        public float length;
    }

    public ClipPlayer? animCom;

    readonly List<AniStateInfo> AniBaseInfoList = [], AniEventInfoList = [];
    bool isEnable;
    uint effectKey;

    public int currentBase { get; private set; }

    [PublicAPI] public bool IsValid() => isEnable;
    public AniStateInfo? GetCurrentBaseInfo() => isEnable ? AniBaseInfoList.ElementAtOrDefault(currentBase) : null;
    public AniStateInfo? GetAniEventStateInfo(string name) => AniEventInfoList.Find(state => state.Name == name);
    public bool IsAniStateInfo(string name, List<AniStateInfo>? list = null) => (list ?? AniEventInfoList).Exists(state => state.Name == name);

    public void UpdateController(bool updateEvent)
    {
        if (animCom == null)
            animCom = GetComponent<ClipPlayer>();
        if (animCom == null)
        {
            isEnable = false;
            return;
        }
        AniBaseInfoList.Clear();
        AniEventInfoList.Clear();
        // Replaces each clip, because AssignToState may return a copy that does not loop.
        for (var i = 0; i < animCom.clips.Count; i++)
            animCom.clips[i] = AssignToState(animCom.clips[i]);
        if (updateEvent)
            UpdateAniEvent();
    }

    /// <param name="index">index of the state, from 0; if there is no such state, the first one plays</param>
    /// <param name="smooth">whether to blend into the state through its start clip</param>
    public void PlayBase(int index, bool smooth)
    {
        if (index != currentBase)
            StartBase(index, smooth);
    }

    [PublicAPI] public void PlayBaseToggle() => StartBase(currentBase + 1, smooth: true);

    /// <summary>Plays a single movement such as "open", then returns to the clip of the current base state.</summary>
    public void PlayEvent(string name)
    {
        if (!isEnable || GetAniEventStateInfo(name) is not { } state)
            return;
        animCom!.Play(state.clipName);
        if (GetCurrentBaseInfo() is { } lasting)
            animCom.Queue(lasting.clipName);
    }

    public void UpdateAniEvent()
    {
        foreach (var state in AniBaseInfoList.Concat(AniEventInfoList))
        {
            AddIfSet(state.clipName, state.effectId);
            AddIfSet(state.clipStartName, state.effectStartId);
            AddIfSet(state.clipEndName, state.effectEndId);
        }

        void AddIfSet(string clipName, int effectId)
        {
            if (effectId != 0)
                AddAniEvent(clipName, effectId);
        }
    }

    /// <summary>Replaces a clip's events with one that plays an effect, or with none if <paramref name="effectId"/> is 0.</summary>
    public void AddAniEvent(string clipName, int effectId)
    {
        if (animCom == null || animCom.Find(clipName) is not { } clip)
            return;
        ClipEvent[] events = effectId == 0 ? [] : [new ClipEvent(Time: 0, nameof(OnEffectPlay), effectId.ToString())];
        animCom.clips[animCom.clips.IndexOf(clip)] = new AnimationClip(clip.Name, clip.Length, clip.Loops, clip.Tracks, events);
    }

    public void OnClipEvent(string name, string argument)
    {
        if (name == nameof(OnEffectPlay) && int.TryParse(argument, out var effectId))
            OnEffectPlay(effectId);
    }

    public void OnEffectPlay(int effectId)
    {
        EffectManager.StopEffect(effectKey);
        effectKey = EffectManager.PlayEffect(effectId, Object);
    }

    protected override void OnWake() => UpdateController(updateEvent: true);

    protected override void OnEnabled()
    {
        isEnable = animCom != null;
        StartBase(currentBase, smooth: false);
    }

    protected override void OnDisabled()
    {
        isEnable = false;
        EffectManager.StopEffect(effectKey);
        effectKey = 0;
    }

    void StartBase(int index, bool smooth)
    {
        if (!isEnable || AniBaseInfoList.Count == 0)
            return;
        currentBase = (uint)index < AniBaseInfoList.Count ? index : 0;
        var state = AniBaseInfoList[currentBase];
        var clipPlayer = animCom!;
        var fades = smooth && clipPlayer.CrossFade(state.clipStartName, Fade);
        if (fades)
            clipPlayer.Queue(state.clipName);
        else
            clipPlayer.Play(state.clipName);
    }

    /// <summary>Assigns a clip to the state in its name, such as "_base2+start+eff88".</summary>
    /// <returns>the clip, without looping if its name contains a flag such as "+start"</returns>
    AnimationClip AssignToState(AnimationClip clip)
    {
        var pieces = clip.Name[(clip.Name.LastIndexOf('_') + 1)..].Split('+', StringSplitOptions.TrimEntries);
        if (GetOrAddState(pieces[0]) is not { } state)
            return clip;
        var isStart = false;
        var isEnd = false;
        var effect = 0;
        foreach (var flag in pieces.AsSpan(1))
        {
            if (flag.Contains("start"))
                isStart = true;
            else if (flag.Contains("end"))
                isEnd = true;
            else if (flag.Contains("loop"))
                state.wrapMode = Loop;
            else if (flag.StartsWith(EffectPrefix, StringComparison.Ordinal))
                effect = int.TryParse(flag.AsSpan(EffectPrefix.Length), out var id) ? id : 0;
        }
        state.length = clip.Length; // of the clip that was assigned last
        if (isStart)
        {
            state.clipStartName = clip.Name;
            state.effectStartId = effect;
        }
        else if (isEnd)
        {
            state.clipEndName = clip.Name;
            state.effectEndId = effect;
        }
        else
        {
            state.clipName = clip.Name;
            state.effectId = effect;
        }
        // Despite its name, the flag "+loop" turns looping off, as every other flag does.
        var hasFlags = pieces.Length > 1;
        return hasFlags && clip.Loops ? new AnimationClip(clip.Name, clip.Length, loops: false, clip.Tracks, clip.Events) : clip;
    }

    /// <summary>Returns a new event state, or a base state for names such as "base2".</summary>
    /// <returns>null if the base state's number is not from 1 to <see cref="MaxBaseStates"/>, or if the event state already exists</returns>
    AniStateInfo? GetOrAddState(string name)
    {
        if (!name.StartsWith(BasePrefix, StringComparison.Ordinal))
        {
            if (IsAniStateInfo(name))
                return null;
            AniEventInfoList.Add(new AniStateInfo { Name = name });
            return AniEventInfoList[^1];
        }
        if (!int.TryParse(name.AsSpan(BasePrefix.Length), out var number) || number is < 1 or > MaxBaseStates)
            return null;
        // Also adds the lower base states: a state's index is its number minus 1.
        while (AniBaseInfoList.Count < number)
            AniBaseInfoList.Add(new AniStateInfo { Name = $"{AniBaseInfoList.Count + 1}" });
        return AniBaseInfoList[number - 1];
    }
}
