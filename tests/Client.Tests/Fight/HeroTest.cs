using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The real client with its hero on an empty stretch of the meadow, facing north.</summary>
public abstract class HeroTest : ZoneGame
{
    protected const int Slime = 1001, Wolf = 1004, Bristleback = 1008, Herb = 3001, Charge = 105;

    protected static ZonePlayer Hand => ZonePlayer.Instance;
    protected static CharacterAi Mine => Me.GetCharacterAi();
    protected static ZoneCameraMain View => ZoneCameraMain.Instance;

    protected void EnterField(short level = 1, int characterId = 1)
    {
        Enter(new Hero { CharacterId = characterId, Level = level, ZoneId = Meadow, At = new Vector2(130, 198) });
        Stage.EmptyZone();
        Seconds(2.1f);
        Pipe.Forget();
    }

    protected void Hold(Key key, float seconds = 0)
    {
        Input.FeedKey(key, down: true);
        Frames(1);
        Seconds(seconds);
        Input.FeedKey(key, down: false);
        Frames(3);
    }

    protected void Tap(Vector3 place)
    {
        var pixel = View.mainCam!.WorldToScreen(place).AsVector2();
        Input.FeedTouch(Touch.LeftButton, pixel, down: true);
        Input.FeedTouch(Touch.LeftButton, pixel, down: false);
        Frames(3);
    }

    protected void Tap(LocalServer.Actor actor) => Tap(Shown(actor).Transform.Position + Vector3.UnitY * Shown(actor).GetCharacterAi().PickHeight / 2);
}
