/*
 * Stands where the server sees a character, and compares the server's state with the client's.
 * SetData places the marker and calls SetDebugState, which finds the client's character, sizes the
 * sight disc and lets SetString build one text for each side. DrawGui and DrawShapes only draw
 * these stored results, so the picture changes when new data arrives and not in between. The three
 * b flags choose the parts of the text.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a character's position on the server, and its state on client and server.</summary>
public class DebugStateComponent : Component, IGuiPass, IDebugShapes
{
    const float Lift = 0.2f, LineWidth = 0.2f, RingHeight = 0.05f, FarthestText = 30;

    readonly GuiStyle style = new() { FontSize = 30 };
    ZoneCharacterControl? zcc;
    Vector3 _lineFrom, _lineTo;

    public bool bZidShow;
    public bool bCharacterInfo;
    public bool bStatusEffect;
    public SceneObject? gSight;

    public string? serverString { get; private set; }
    public string? clientString { get; private set; }

    public void SetData(int zId, Vector3 pos, float angle, DebugState debugState)
    {
        ZoneManager.Instance.CalcNavHeight(ref pos);
        pos.Y += Lift;
        var known = ZoneManager.Instance.FindCharacterByZid(zId);
        var radius = known != null ? known.GetCharacterAi().Radius : 1;
        // Scales the marker to the size of the body: a radius of 2 gives a scale of (2, 1, 2). A
        // character that the client doesn't know gets a radius of 1.
        Transform.SetLocal(pos, Angles.ToRotation(0, angle, 0), new Vector3(radius, 1, radius));
        if (known != null)
        {
            // The ribbon runs from the client's position to its debugDest. Both ends take the
            // marker's height, which keeps it level.
            _lineFrom = known.GetLocomotion().Position with { Y = pos.Y };
            _lineTo = known.GetLocomotion().debugDest with { Y = pos.Y };
        }
        else
        {
            // Hides the line: it has no length, because the parent stands at the origin.
            _lineFrom = pos with { Y = Transform.Position.Y };
            _lineTo = Transform.Position;
        }
        SetDebugState(debugState);
    }

    public void SetDebugState(DebugState ds)
    {
        zcc = ZoneManager.Instance.FindCharacterByZid(ds.zId);
        // Without a client character there is nothing to compare, so the texts keep their last
        // content.
        if (zcc == null)
            return;
        if (gSight != null)
        {
            gSight.SetActive(ConsoleCheat.Instance.showSight);
            var width = 2f * zcc.GetCharacterAi().CalcSight();
            var outer = gSight.Transform.Parent!.WorldScale;
            var hasZeroScale = outer.X * outer.Y * outer.Z == 0;
            // Divides by the parent's scale to cancel it: a sight of 10 needs a width of 20, so
            // under a parent scaled by 2 the local scale is 10. A parent with a zero scale would
            // cause a division by zero, so it counts as 1.
            gSight.Transform.LocalScale = new Vector3(width, RingHeight, width) / (hasZeroScale ? Vector3.One : outer);
        }
        SetString(ds);
    }

    /// <summary>
    /// Needs zcc, which SetDebugState sets and checks before this call.
    /// </summary>
    public void SetString(DebugState ds)
    {
        var ai = zcc!.GetCharacterAi();
        var showsAnything = bZidShow || bCharacterInfo || bStatusEffect;
        // With all flags off both texts stay empty, and DrawGui then writes nothing.
        clientString = showsAnything ? "c_" : "";
        serverString = showsAnything ? "s_" : "";
        if (bZidShow)
        {
            // Adds an empty line where the server's text has the id, so that the lines below stay
            // level on both sides.
            clientString += "\n";
            serverString += $"{ds.zId}\n";
        }
        if (bCharacterInfo)
        {
            clientString += $"spd: {ai.character.moveSpeed}, HP: {ai.character.currentHP}\nstate: {ai.character.characterState}\n"
                + $"disableMove:{ai.seDisableMove}disableAttack:{ai.seDisableAttack}disableSkill:{ai.seDisableSkill}\n";
            serverString += $"spd: {ds.speed}, HP: {ds.HP}\nstate: {ds.characterState}\nai: {ds.aiState}\n{ds.msg}";
        }
        if (!bStatusEffect)
            return;
        clientString += List("client", ai.MakeCharStatusEffectList());
        serverString += List("server", ds.statusEffectList);

        static string List(string side, List<VYRShareLib.CharStatusEffect> effects) =>
            $"\n{side} count : {effects.Count}\n" + string.Concat(effects.Select(static effect => $"Id:{effect.statusEffectId} dur:{effect.timeDuration}\n"));
    }

    public void DrawShapes() => DebugShapes.Ribbon(_lineFrom, _lineTo, LineWidth, ToolColors.Red, ToolColors.Blue);

    public void DrawGui()
    {
        Gui.Enabled = true;
        var own = ZonePlayer.OwnCharacter;
        // Measures from the player's own character, not from the camera, and writes nothing beyond
        // 30 units.
        if (own == null || Camera.Main is not { } camera || Vector3.Distance(own.Transform.Position, Transform.Position) > FarthestText)
            return;
        // A Z of 0 or less means that the marker is not in front of the camera.
        if (camera.WorldToScreen(Transform.Position) is not { Z: > 0 } point)
            return;
        Write(clientString, Color.White, GuiAlign.UpperRight);
        Write(serverString, ToolColors.Cyan, GuiAlign.UpperLeft);

        void Write(string? text, Color color, GuiAlign alignment)
        {
            if (string.IsNullOrEmpty(text))
                return;
            style.TextColor = color;
            style.Alignment = alignment;
            var size = style.Measure(text);
            // Puts the texts side by side: at X 500, a client text 120 wide starts at 380 and ends
            // at the marker, where the server text starts. The height is flipped, because screen
            // points count from the bottom and the GUI from the top.
            Gui.Label(new Rect(alignment == GuiAlign.UpperRight ? point.X - size.X : point.X, Screen.Height - point.Y, size.X, size.Y), text, style);
        }
    }

    /// <summary>
    /// Starts from the global switch whenever the marker is enabled, so that a reused marker
    /// doesn't keep an older value.
    /// </summary>
    protected override void OnEnabled() => bCharacterInfo = PathFindingManager.Instance.CharacterInfoShowAll;
}
