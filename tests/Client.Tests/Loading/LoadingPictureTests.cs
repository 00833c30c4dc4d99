/*
 * Checks loading pictures twice: one test travels to a zone and records what the screen displays,
 * the other walks the zone tables and requires a texture and a caption for each tip.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class LoadingPictureTests : ZoneGame
{
    [Theory]
    [InlineData(Village, "harbour")]
    [InlineData(Meadow, "camp")]
    [InlineData(Forest, "forest", "pass")]
    [InlineData(Tombs, "ruins")]
    [InlineData(18, "mines")]
    public void The_loading_screen_shows_a_picture_of_the_destination_zone(int zone, params string[] pictures)
    {
        // The hero must start outside the destination: Meadow for a trip to Village, otherwise
        // Village.
        Enter(new Hero { ZoneId = zone == Village ? Meadow : Village, Level = 30 });
        HashSet<string> seen = [];
        foreach (var _ in Stage.Travel(zone))
        {
            Frames(1);
            if (Scenes.Find<LoadingManager>() is { } screen && screen.backGroundTex!.MainTexture is { } picture)
                seen.Add(picture.Name);
        }
        // Exactly one distinct picture may appear per trip, even for Forest, where either of two
        // is accepted.
        Assert.Contains(Assert.Single(seen), pictures.Select(static name => "loading_" + name));
    }

    [Fact]
    public void Every_zone_has_existing_loading_pictures_with_captions()
    {
        Enter();
        var tables = DataManager.Instance;
        foreach (var zone in tables.loaderZoneSetting.GetZoneSettingData().Keys)
        {
            var tips = tables.loaderLoadingSceneData!.GetLoadingSceneData((int)eSceneType.Zone, (int)eSceneType.Zone, zone)!.GetTips()!;
            Assert.All(tips, static tip => Assert.True(Localization.Has("LoadingView_" + AssetBundleManager.LoadAssetSync<Texture>(tip.texture!)!.Name), tip.texture));
        }
    }
}
