/*
 * Keeps the switches that decide which debug drawings appear in a zone, and offers a few actions
 * for developers. DrawShapes reads showRadius and showLocomotionInfo, DebugShowSkillScope reads
 * showSkillScope, and DebugStateComponent reads showSight through the singleton. Commands are not
 * carried out here: Say passes them on as normal chat lines. The light for ground shadows is
 * created when it is first needed and then kept.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Debug switches and commands for developers, for use within a zone.</summary>
public class ConsoleCheat : SingletonComponent<ConsoleCheat>, IDebugShapes
{
    /// <summary>
    /// Names of scene objects that GroundShadowSetting looks up. Names that the loaded scenes don't
    /// contain, or whose object has no MeshRenderer, are skipped.
    /// </summary>
    static readonly string[] groundMeshList =
    [
        "mesh_hasta_ground", "test", "house017", "Object063", "LODZoneA_bridge", "LODZoneA_farm 1", "LODZoneB_castleinside 1_MeshPart0",
        "LODZoneB_castleinside 1_MeshPart1", "LODZoneB_castle 1", "City_Floor", "City_Floor3", "City_Floor2",
    ];

    Light? _shadowLight;

    public bool showRadius, showLocomotionInfo;

    public bool showSight { get; set; }
    public bool showSpawn { get; set; }
    public bool showSkillScope { get; set; }

    /// <summary>
    /// Reading this property for the first time adds a light to the scene, so read it only when
    /// shadows are wanted.
    /// </summary>
    public Light shadowLight
    {
        get
        {
            if (_shadowLight == null)
                _shadowLight = CreateShadowLight();
            return _shadowLight;
        }
    }

    /// <summary>Whether the client has run a command itself. Always false, because the server runs all commands.</summary>
    public bool SendConsoleCheat(string str) => false;

    /// <summary>Sends a line, such as a command, to the normal chat channel.</summary>
    public void Say(string line)
    {
        var isCommand = SendConsoleCheat(line);
        // Without an own character the line is dropped and nothing reports it.
        if (!isCommand && ZonePlayer.OwnCharacter != null)
            ChatManager.Instance.SendChat(line, eChatType.Normal, targetName: "", items: null);
    }

    [PublicAPI] public void ShowSight() { }
    [PublicAPI] public void ShowSpawn() { }

    public void DebugShowSkillScope(SkillUnit su, CharacterAi self, CharacterAi target)
    {
        if (!showSkillScope)
            return;
        var pos = self.locomotion.Position;
        var targetPos = target.locomotion.Position;
        // Changes only the local copies, so the characters themselves don't move.
        ZoneManager.Instance.CalcNavHeight(ref pos);
        ZoneManager.Instance.CalcNavHeight(ref targetPos);
        // Draws the area slightly above the ground, to avoid z-fighting.
        var lift = new Vector3(0, 0.1f, 0);
        // Leaves showTime at 0, so the drawing of this SkillUnit removes itself one second after
        // its last hit.
        SkillScopeDraw.CreateSkillScopeDraw(su, pos + lift, targetPos + lift, self.locomotion.Forward, ZoneCameraMain.Instance.mainCam, allSquence: true, self.zId);
    }

    public void SkipFlight(CharacterAi characterAi)
    {
        NetworkManager.Instance.SendPacket(new CS_BuyFlightTicket { skipPacket = true });
        // Skips the flight on the client at once, without waiting for an answer to the packet.
        characterAi.locomotion.SkipFlight();
    }

    /// <summary>Turns on shadows on the ground. <see cref="shadowLight"/> takes the place of the zone's sun.</summary>
    public void GroundShadowSetting()
    {
        shadowLight.Enabled = true;
        foreach (var name in groundMeshList)
        {
            if (Scenes.FindObject(name) is { } ground && ground.GetComponent<MeshRenderer>() is { } renderer)
                renderer.ReceivesShadows = true;
        }
    }

    public void DrawShapes()
    {
        if (!ZoneManager.IsInstall)
            return;
        foreach (var character in ZoneManager.Instance.ZCCDictionary.Values)
        {
            var ai = character.GetCharacterAi();
            var locomotion = character.GetLocomotion();
            var place = character.Transform.Position;
            if (showRadius)
            {
                Draw(ToolColors.Cyan, place, ai.Radius);
                // The attack range counts from the edge of the body, not from its centre: a radius
                // of 0.5 and a range of 2 give a circle of 2.5.
                Draw(ToolColors.Magenta, place, ai.Radius + ai.AttackRange);
            }
            if (!showLocomotionInfo)
                continue;
            // Draws circles with slightly different radii, so that all stay visible at the same position.
            Draw(ToolColors.Magenta, locomotion.Position, locomotion.colSize);
            Draw(Color.White, locomotion.debugDest, 0.92f * locomotion.colSize);
            Draw(ToolColors.Cyan, locomotion.stepEndPos, 0.95f * locomotion.colSize);
            Draw(ToolColors.Green, locomotion.debugEvadePos, 0.9f * locomotion.colSize);
            Draw(ToolColors.Red, locomotion.debugColPos, 0.98f * locomotion.colSize);

            void Draw(Color color, Vector3 centre, float radius)
            {
                // The colour is shared by all shapes, so it has to be set before each circle.
                DebugShapes.Color = color;
                // Uses the height of the character for every circle, so that they lie in one plane
                // and differ only in their ground position.
                DebugShapes.WireSphere(centre with { Y = place.Y }, radius);
            }
        }
    }

    /// <summary>
    /// Does not call the base method, so the disposal work of SingletonComponent does not run for
    /// this class.
    /// </summary>
    protected override void Dispose(bool disposing) { }

    static Light CreateShadowLight()
    {
        // About 0.86. The f matters, because 219 / 255 in whole numbers would be 0, which is
        // black.
        const float grey = 219 / 255f;
        var light = new SceneObject("ShadowLight").AddComponent(new Light { Kind = LightKind.Sun, Color = new Color(grey, grey, grey) });
        light.Transform.EulerAngles = new Vector3(42, -109, -0.5f);
        return (Light)light;
    }
}
