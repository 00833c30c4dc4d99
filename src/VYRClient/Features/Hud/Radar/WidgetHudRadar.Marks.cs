/*
 * Keeps arrows for two groups of marks: a list whose marks can expire, and a dictionary of boss
 * marks that stay until they are removed. CreateMark builds and places an arrow at once. A
 * coroutine, tied to the enabling and disabling of the UI, then updates the arrows once per
 * timerTerm and counts down the list's times. Code that drops an entry must also delete its card.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

// Arrows at the radar's rim that point to distant positions.
public partial class WidgetHudRadar
{
    /// <param name="showTime">remaining seconds; below 0 for no limit</param>
    record struct NotifyDirectionMarkData(CardDirectionMarkInRadar card, float showTime, Vector3 mark3DWorldPos);

    const float timerTerm = 1;

    readonly List<NotifyDirectionMarkData> _notifyDirectionMarkDataList = [];
    readonly Dictionary<int, NotifyDirectionMarkData> _notifyDirectionMarkDataForManorBossDic = [];
    Coroutine? _coUpdateNotifyDirectionMark;

    [PublicAPI] public void NotifyDirectionMark(Vector3 worldPos, Color color, float showTime) => _notifyDirectionMarkDataList.Add(CreateMark(worldPos, color, showTime));

    public void AddManorScrambleBossDirectionMark(int zId, Vector3 worldPos)
    {
        // Deletes the old arrow of this zId first. Overwriting the entry alone would leave its
        // card on the radar.
        SubManorScrambleBossDirectionMark(zId);
        _notifyDirectionMarkDataForManorBossDic[zId] = CreateMark(worldPos, new Color(1, 0, 0), showTime: -1);
    }

    public void SubManorScrambleBossDirectionMark(int zId)
    {
        if (_notifyDirectionMarkDataForManorBossDic.Remove(zId, out var mark))
            DeleteCard(mark);
    }

    public void ClearDirectionMarks()
    {
        _notifyDirectionMarkDataList.ForEach(DeleteCard);
        _notifyDirectionMarkDataList.Clear();
        ClearAllManorScrambleBossDirectionMark();
    }

    public void ClearAllManorScrambleBossDirectionMark()
    {
        foreach (var mark in _notifyDirectionMarkDataForManorBossDic.Values)
            DeleteCard(mark);
        _notifyDirectionMarkDataForManorBossDic.Clear();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Starts no second loop while one is stored, because two loops would count showTime down
        // twice as fast.
        _coUpdateNotifyDirectionMark ??= StartCoroutine(CoUpdateNotifyDirectionMark());
    }

    public override void OnDisableUI() => HudUtil.Stop(ref _coUpdateNotifyDirectionMark);

    public override void Delete() => ClearDirectionMarks();

    static void DeleteCard(NotifyDirectionMarkData mark) => UIManager.Instance.DeleteUI(mark.card.ID);

    NotifyDirectionMarkData CreateMark(Vector3 worldPos, Color color, float showTime)
    {
        var card = CardGrid.Show<CardDirectionMarkInRadar>(GetUIEventObject("grp_direction_mark")!.Object);
        card.SetMarkColor(color);
        var mark = new NotifyDirectionMarkData(card, showTime, worldPos);
        // Places the arrow now, because the loop waits before its first update.
        ProcessNotifyDirectionMarkUpdate(mark);
        return mark;
    }

    /// <summary>Points the arrow to <c>mark3DWorldPos</c>. Hides the arrow while the player is near this position.</summary>
    void ProcessNotifyDirectionMarkUpdate(NotifyDirectionMarkData mark)
    {
        var offset = (mark.mark3DWorldPos - radarCenter).ToVector2() * radarSize; // from metres to units of the radar
        // Compares with radarSight, which is in local units here, not in metres.
        var isFar = offset.Length() > radarSight;
        // At 2.66666 units per metre, 26.92 units are about 10 metres. Nearer targets have no
        // arrow.
        mark.card.Object.SetActive(isFar);
        // Normalizes only far offsets, because a zero offset would give NaN.
        mark.card.Transform.LocalPosition = new Vector3(isFar ? Vector2.Normalize(offset) * radarSight : offset, 0);
        // Due north gives 0 degrees, due east gives -90.
        mark.card.Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-offset.X, offset.Y)));
    }

    IEnumerator CoUpdateNotifyDirectionMark()
    {
        while (true)
        {
            yield return Waiters.Seconds(timerTerm);
            // Runs backwards, so that RemoveAt shifts only entries that are already handled.
            for (var i = _notifyDirectionMarkDataList.Count - 1; i >= 0; i--)
            {
                var mark = _notifyDirectionMarkDataList[i];
                // Must be read before the subtraction, or a time that falls below 0 would count as
                // unlimited. A showTime of 1.5 becomes 0.5, then -0.5, and the mark is deleted.
                var isTimed = mark.showTime >= 0;
                if (isTimed)
                    mark.showTime -= timerTerm;
                if (isTimed && mark.showTime <= 0)
                {
                    DeleteCard(mark);
                    _notifyDirectionMarkDataList.RemoveAt(i);
                    continue;
                }
                // Writes the changed copy back, because the mark is a struct.
                _notifyDirectionMarkDataList[i] = mark;
                ProcessNotifyDirectionMarkUpdate(mark);
            }
            foreach (var mark in _notifyDirectionMarkDataForManorBossDic.Values)
                ProcessNotifyDirectionMarkUpdate(mark);
        }
    }
}
