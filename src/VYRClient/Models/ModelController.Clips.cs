using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Animation clips that replace the placeholder clips of the animator's controller.
public partial class ModelController
{
    /// <summary>Slots for replaceable animation clips, named after the placeholder clips in the animator's controller.</summary>
    public enum eAniOverrideType
    {
        NONE, ACTION, RIDE,
        SKILL1_1, SKILL1_2, SKILL1_3, SKILL1_4, SKILL2_1, SKILL2_2, SKILL2_3, SKILL2_4, SKILL3_1, SKILL3_2, SKILL3_3, SKILL3_4,
        SKILL4_1, SKILL4_2, SKILL4_3, SKILL4_4, SKILL5_1, SKILL5_2, SKILL5_3, SKILL5_4,
        IDLE, IDLEBATTLE, MAX,
    }

    readonly string?[] overrideClipPaths = new string?[(int)eAniOverrideType.MAX];
    readonly AnimationClip?[] overrideClips = new AnimationClip?[(int)eAniOverrideType.MAX];

    string ClipFolder => _modelData?.overrideAniClipBundlePath ?? "";

    public static OverrideAniInfo? FindOverrideAniInfo(OverrideAniInfo[]? list, string? name) => Array.Find(list ?? [], row => row.clipNamed == name);

    /// <summary>Finds the clip slot of a skill step. False if <paramref name="trigger"/> starts no skill.</summary>
    /// <param name="step">index of the step within the skill, from 0</param>
    public static bool ConvertAniOverrideType(eAniTrigger trigger, int step, out eAniOverrideType slot)
    {
        slot = trigger.IsFirstSkillAni() ? eAniOverrideType.SKILL1_1 + (trigger - eAniTrigger.Skill1_1) + step : eAniOverrideType.MAX;
        return trigger.IsFirstSkillAni();
    }

    public AnimationClip? GetActionAnimationClip() => overrideClips[(int)eAniOverrideType.ACTION];

    /// <summary>Passes the loaded clips to the animator, which plays them only after this call.</summary>
    public void ApplyOverrideClipsToRuntimeAnimator() => mAnimator.SetAnimatorOverrideController(overrideClips);

    public void ClearOverrideAnim()
    {
        Array.Clear(overrideClips);
        Array.Clear(overrideClipPaths);
    }

    /// <summary>Loads a clip into a slot synchronously. Empties the slot if <paramref name="row"/> is null.</summary>
    public void LoadOverrideClip_Sync(eAniOverrideType slot, OverrideAniInfo? row, Action<bool>? callback)
    {
        if (!TryFillWithoutLoading(slot, row, out var hasClip))
        {
            var clip = ResourceManager.GetAsset<AnimationClip>(PathOf(row));
            hasClip = SetClip(slot, row, clip);
        }
        callback?.Invoke(hasClip);
    }

    [PublicAPI]
    public void LoadOverrideClip(eAniOverrideType slot, OverrideAniInfo? row, Action<bool>? callback)
    {
        if (TryFillWithoutLoading(slot, row, out var hasClip))
        {
            callback?.Invoke(hasClip);
            return;
        }
        var path = PathOf(row);
        // Stores the requested path, because CbLoadOverrideClip ignores the clip if a later request has replaced the path.
        overrideClipPaths[(int)slot] = path;
        ResourceManager.TryGetAsset<AnimationClip>(ResourceManager.PathMaker(ClipFolder, row.clipPath), asyncKeys.Add,
            (key, clip) => CbLoadOverrideClip(key, clip, slot, path, callback));
    }

    public IEnumerator CoLoadOverrideClip(eAniOverrideType slot, OverrideAniInfo? row, Action<bool>? callback)
    {
        if (TryFillWithoutLoading(slot, row, out var hasClip))
            callback?.Invoke(hasClip);
        else if (isSyncAndNotPooling || !IsActiveAndEnabled)
            // Loads the clip synchronously, also for inactive models, because they cannot run coroutines.
            LoadOverrideClip_Sync(slot, row, callback);
        else
        {
            yield return ResourceManager.CoTryGetAsset<AnimationClip>(ClipFolder, row.clipPath, clip =>
            {
                var isSet = SetClip(slot, row, clip);
                callback?.Invoke(isSet);
            });
        }
    }

    /// <summary>Loads a clip into each slot. Empties a slot if its clip or row is missing.</summary>
    [PublicAPI]
    public void LoadOverrideClips(IReadOnlyList<eAniOverrideType> slots, IReadOnlyList<OverrideAniInfo?> rows, Action<bool>? callback)
    {
        var paths = new string?[slots.Count];
        for (var i = 0; i < paths.Length; i++)
            paths[i] = FindPathToLoad(slots[i], rows[i]);
        if (Array.TrueForAll(paths, string.IsNullOrEmpty))
        {
            UpdateOverrideClips(slots, paths, clips: null, callback);
            return;
        }
        ResourceManager.TryGetAssets<AnimationClip>(paths, out var requestKey, (key, clips) =>
        {
            if (asyncKeys.Remove(key))
                UpdateOverrideClips(slots, paths, clips, callback);
        });
        // Adds the request key, which the callback checks. The callback never runs before TryGetAssets returns.
        asyncKeys.Add(requestKey);
    }

    /// <returns>path of the clip to load; "" to keep the slot's clip, null to empty the slot</returns>
    string? FindPathToLoad(eAniOverrideType slot, OverrideAniInfo? row)
    {
        if (!TryFillWithoutLoading(slot, row, out var hasClip))
            return PathOf(row);
        return hasClip ? "" : null;
    }

    void UpdateOverrideClips(IReadOnlyList<eAniOverrideType> slots, string?[] paths, AnimationClip?[]? clips, Action<bool>? callback)
    {
        for (var i = 0; i < paths.Length; i++)
        {
            // Keeps the slot's clip if the path is "".
            if (paths[i] == "")
                continue;
            var clip = paths[i] is null ? null : clips?[i];
            overrideClips[(int)slots[i]] = clip;
            overrideClipPaths[(int)slots[i]] = clip != null ? paths[i] : null;
        }
        callback?.Invoke(true);
    }

    /// <summary>Stores a loaded clip in its slot. If loading has failed, a new request can try again.</summary>
    void CbLoadOverrideClip(uint key, AnimationClip? clip, eAniOverrideType slot, string path, Action<bool>? callback)
    {
        var isWanted = asyncKeys.Remove(key) && overrideClipPaths[(int)slot] == path;
        if (isWanted && clip != null)
            overrideClips[(int)slot] = clip;
        else if (isWanted)
            overrideClipPaths[(int)slot] = null;
        callback?.Invoke(isWanted && clip != null);
    }

    /// <summary>Sets or empties a clip slot. False if the clip must be loaded first.</summary>
    /// <param name="hasClip">whether the slot has the clip, or already waits for it</param>
    bool TryFillWithoutLoading(eAniOverrideType slot, [NotNullWhen(false)] OverrideAniInfo? row, out bool hasClip)
    {
        hasClip = false;
        if (slot is eAniOverrideType.NONE or >= eAniOverrideType.MAX)
            return true;
        if (row is null)
        {
            overrideClips[(int)slot] = null;
            overrideClipPaths[(int)slot] = null;
            return true;
        }
        // Skips all clips, even the model's own, if the model has no clip folder.
        if (ClipFolder.Length == 0)
            return true;
        if (overrideClipPaths[(int)slot] == PathOf(row))
        {
            hasClip = true;
            return true;
        }
        var ownClip = comAnimator is { Model: { } file } ? file.Clip(row.clipPath) : null;
        hasClip = SetClip(slot, row, ownClip);
        return hasClip;
    }

    /// <summary>Puts a clip into its slot. False if the clip is null.</summary>
    bool SetClip(eAniOverrideType slot, OverrideAniInfo row, AnimationClip? clip)
    {
        if (clip == null)
            return false;
        overrideClips[(int)slot] = clip;
        overrideClipPaths[(int)slot] = PathOf(row);
        return true;
    }

    string PathOf(OverrideAniInfo row) => $"{ClipFolder}/{row.clipPath}";
}
