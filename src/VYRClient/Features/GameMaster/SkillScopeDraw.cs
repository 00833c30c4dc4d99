using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the area and ranges of a <see cref="SkillUnit"/> for a short time.</summary>
public class SkillScopeDraw : Component, IGuiPass
{
    const string TemplatePath = "ResourceTemp/SkillScopeMesh";
    const int LabelSlots = 4, FontSize = 25, SliceDegrees = 5;
    const float Tenths = 0.1f;

    /// <summary>Number of text lines by which the next area's label moves down, to avoid an overlap.</summary>
    static int nPos;

    readonly GuiStyle style = new() { TextColor = ToolColors.Red, Alignment = GuiAlign.UpperRight, FontSize = FontSize };
    /// <summary>Number of text lines by which this area's label is moved down.</summary>
    int nLocalPos;
    short[] skillApplyTime = [];
    string skillInfo = "";
    Camera? cameraMain;

    public int zId;

    public MeshRenderer? meshFilter { get; private set; }
    public string? strApplyTime { get; private set; }

    /// <param name="allSquence">whether to show the linked SkillUnits too</param>
    /// <param name="showTime">maximum seconds to show the area of <paramref name="su"/>; 0 to show it until after its last hit</param>
    public static void CreateSkillScopeDraw(SkillUnit su, Vector3 pos, Vector3 target, Vector3 forward, Camera? camera, bool allSquence, int zId, float showTime = 0)
    {
        HashSet<SkillUnit> path = [];
        Draw(su, zId, showTime);

        void Draw(SkillUnit unit, int casterId, float seconds)
        {
            // Skips SkillUnits that are already in the path, because a cycle of links would never end.
            var isNew = path.Add(unit);
            if (!isNew)
                return;
            var scope = UIResources.Load<Template>(TemplatePath)!.Instantiate().GetComponent<SkillScopeDraw>()!;
            scope.cameraMain = camera;
            scope.zId = casterId;
            scope.Show(unit, pos, target, forward);
            if (allSquence)
                unit.linkUnit?.ForEach(linked => Draw(linked, casterId: 0, linked.EndTimeSec));
            if (seconds > 0)
                scope.Later(seconds, () => Destroy(scope.Object));
            path.Remove(unit);
        }
    }

    public void SetMesh(eSkillScopeType type, Vector3 center, Vector3 forward, float param1, float param2)
    {
        meshFilter = Object.GetOrAdd<MeshRenderer>();
        meshFilter.Mesh = type switch
        {
            eSkillScopeType.Square => DrawSquare(forward, param1 * Tenths, param2 * Tenths),
            eSkillScopeType.Circle => DrawFan(forward, param1 * Tenths, angle: 360),
            eSkillScopeType.Fan => DrawFan(forward, param1 * Tenths, param2),
            _ => null,
        };
        if (meshFilter.Mesh != null)
            Transform.Position = center;
    }

    /// <summary>Creates the mesh of a circular sector around the origin.</summary>
    /// <param name="vDir">direction of the sector's middle</param>
    /// <param name="angle">size of the sector in degrees; 360 for a full circle</param>
    public static Mesh DrawFan(Vector3 vDir, float radius, float angle)
    {
        List<Vector3> corners = [];
        var start = Heading(vDir) - angle / 2;
        // Adds a triangle for each slice. The last slice can extend beyond the angle.
        for (var turned = 0; turned < angle; turned += SliceDegrees)
            corners.AddRange(Towards(start + turned) * radius, Towards(start + turned + SliceDegrees) * radius, Vector3.Zero);
        return MarkerLook.MeshOf(corners);
    }

    /// <summary>Creates the mesh of a rectangle that extends from the origin.</summary>
    /// <param name="width">distance from the centre line to each side</param>
    public static Mesh DrawSquare(Vector3 vDir, float range, float width)
    {
        var side = Towards(Heading(vDir) + 90) * width;
        var front = Towards(Heading(vDir)) * range;
        return MarkerLook.MeshOf([side, -side, front + side, front + side, -side, front - side]);
    }

    public void DrawGui()
    {
        if (cameraMain == null || strApplyTime is null || cameraMain.WorldToScreen(Transform.Position) is not { Z: > 0 } point)
            return;
        var size = style.Measure(strApplyTime);
        // Puts the right end of the text at the area's centre.
        var left = point.X - size.X;
        var top = Screen.Height - point.Y + nLocalPos * FontSize;
        Gui.Label(new Rect(left, top, size.X, size.Y), strApplyTime, style);
    }

    protected override void OnEnabled()
    {
        nLocalPos = nPos;
        nPos = (nPos + 1) % LabelSlots;
        StartCoroutine(CountHits());
    }

    void Show(SkillUnit unit, Vector3 pos, Vector3 target, Vector3 forward)
    {
        skillInfo = $"r1 {unit.scopeRange1} r2 {unit.scopeRange2}";
        skillApplyTime = [.. unit.applyTime ?? []];
        // Converts the times since the start of the skill into pauses between the hits.
        for (var i = skillApplyTime.Length - 1; i > 0; i--)
            skillApplyTime[i] -= skillApplyTime[i - 1];
        var center = unit.scopePos switch
        {
            eSkillStartPos.Target => target,
            eSkillStartPos.None or eSkillStartPos.Self =>
                pos + Vector3.Transform(forward with { Y = 0 }, Angles.ToRotation(0, unit.calcScopeOffsetAngle, 0)) * unit.calcScopeOffsetDistance,
            _ => pos,
        };
        var direction = (target - pos) with { Y = 0 };
        SetMesh(unit.scopeType, center, direction == Vector3.Zero ? Vector3.UnitZ : direction, unit.scopeRange1, unit.scopeRange2);
    }

    IEnumerator CountHits()
    {
        yield return null;
        // Shows the pause before each hit, in milliseconds, and waits for that time.
        for (var hit = 0; hit < skillApplyTime.Length; hit++)
        {
            strApplyTime = $"{skillInfo} t:{skillApplyTime[hit]} n:{hit}";
            yield return Waiters.Seconds(skillApplyTime[hit] * 0.001f);
        }
        yield return Waiters.Seconds(1);
        Destroy(Object);
    }

    static float Heading(Vector3 direction) => float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Z));

    static Vector3 Towards(float heading)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
        return new Vector3(sin, 0, cos);
    }
}
