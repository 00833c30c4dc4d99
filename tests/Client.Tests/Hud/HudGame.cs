using System.Numerics;
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Shared helpers for tests of the HUD, most with the hero alone in the meadow.</summary>
public abstract class HudGame : ZoneGame
{
    protected const int Slime = 1001, Elite = 1008, ActBoss = 1038, Merchant = 2005, Potion = 1001, SpeedPotion = 1011, FireBullet = 1141, IceBullet = 1142;

    protected static WidgetHudBtn Buttons => Part<WidgetHudBtn>();

    protected static T Part<T>() where T : UIBase => UI.GetUIList().OfType<T>().First();

    protected static bool HasDot(UIBase ui, string key) => UIBadgeManager.Instance.GetBadgeCard(ui.GetUIEventObject<Widget>(key)) != null;

    protected static string Text(string key, params object[] values) => Localization.Format(key, values);

    protected void EnterAlone(short level = 12)
    {
        Enter(new Showcase.Hero { ZoneId = Meadow, Level = level });
        Stage.EmptyZone();
    }

    protected ZoneCharacterControl Meet(int characterId, float east, float north)
    {
        var actor = Stage.Spawn(characterId, east, north);
        Until(() => Zone.FindCharacterByZid(actor.Id) != null);
        return Shown(actor);
    }

    /// <summary>Puts, moves or lifts a finger at the given offset from a child's centre, in UI units.</summary>
    protected void Finger(UIBase ui, string key, float x = 0, float y = 0, bool isDown = true)
    {
        Input.FeedTouch(Touch.LeftButton, CenterOf(ui.GetUIEventObject(key)!.Object) + new Vector2(x, y) * UIRoot.PixelsPerUnit, isDown);
        Frames(2);
    }
}
