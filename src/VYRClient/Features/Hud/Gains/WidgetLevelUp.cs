using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows the level-up banner, then deletes itself.</summary>
public class WidgetLevelUp : UIPopup3
{
    const float LEVEL_SHOW_TIME = 2.5f;

    Coroutine? coShowLevelUP;

    public int Level
    {
        get;
        set
        {
            field = value;
            ShowLevelUp();
        }
    }

    public override void OnDisableUI() => StopCoShowLevelUp();

    protected override void OnInit()
    {
        IsPlayOpenSound = false;
        IsCanBackBtn = false;
        SetLabel("lbl_level", "");
    }

    void ShowLevelUp()
    {
        SetLabel("lbl_level", $"{Level}");
        StopCoShowLevelUp();
        if (Object.ActiveInHierarchy)
            coShowLevelUP = StartCoroutine(CoShowLevelUp());
    }

    void StopCoShowLevelUp() => HudUtil.Stop(ref coShowLevelUP);

    /// <summary>Returns the duration of a child widget's visual effect, in seconds.</summary>
    float GetLifeTime(string key)
    {
        var effectId = GetUIShowEffectId(key);
        if (effectId == 0)
            return 0;
        return EffectManager.GetEffectData(effectId)?.lifeTime ?? 0;
    }

    IEnumerator CoShowLevelUp()
    {
        yield return Waiters.Seconds(LEVEL_SHOW_TIME);
        SetLabel("lbl_level", "");
        // Waits until the visual effect ends, which may last longer than LEVEL_SHOW_TIME.
        yield return Waiters.Seconds(Math.Max(0, GetLifeTime("obj_eff") - LEVEL_SHOW_TIME));
        UIManager.Instance.DeleteUI(ID);
    }
}
