/*
 * Plays sound effects, linked effects and music, and checks when they are heard, how loud they are
 * and what follows them. The constructor fills the global data tables with rows for each
 * behaviour, and Dispose removes them. Tests on two levels follow: most run game frames and look
 * at Heard, Song or AudioSource.Playing, while some feed a SoundMixer and measure real samples.
 * Clips are loaded and decoded outside the frame, so tests wait with Load or Until for playback
 * and with Soon for audible samples.
 */
using System.Numerics;
using Engine;
using Engine.Desktop;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class SoundTests : UIGame
{
    /// <summary>
    /// These are row ids in the effect table. Songs is the first of six consecutive ids, 10 to 15.
    /// </summary>
    const int Click = 1, Fading = 2, Timeless = 3, Silent = 4, Short = 5, Songs = 10, Link = 20;
    const float SongSeconds = 20;

    static BGMManager Music => BGMManager.Instance;

    public SoundTests()
    {
        DataManager.Reinstall();
        var fading = Row(Fading, 10);
        fading.forcePlay = true;
        var silent = Row(Silent, 1);
        silent.dataPaths = null;
        var whole = Row(Short, 0.15f);
        // Short plays its clip once and takes its lifetime from the clip, so tests measure with
        // the clip's length.
        whole.isAutoLifeTime = true;
        whole.loopSound = false;
        whole.dataPaths = ["sounds/interface/click"];
        EffectSoundData[] rows =
        [
            Row(Click, 1), fading, Row(Timeless, 0), silent, whole,
            .. Enumerable.Range(Songs, 6).Select(id => Row(id, SongSeconds, eSoundMixerType.BGM)),
        ];
        // The three added effects are to start together with the link, while the linked ones
        // depend on an event, such as its end.
        var link = new EffectLinkData
        {
            id = Link, type = eEffectType.Link, addEffect = [Click, Timeless, Fading],
            linkEffects = [new() { linkEffectType = eLinkEffectType.Play, linkEffectID = Click }, new() { linkEffectType = eLinkEffectType.Hit, linkEffectID = Fading }],
        };
        link.SetLifeTime(3);
        DataManager.Instance.AddLoader(new LoaderEffect { _effectDataDict = rows.Append<EffectData>(link).ToDictionary(row => row.id) }, 0);
        DataManager.Instance.InitLoaderInstance();
    }

    public override void Dispose()
    {
        base.Dispose();
        DataManager.Uninstall();
    }

    /// <summary>
    /// Makes a looping row at half volume, so the sound ends by its lifetime and not with its clip.
    /// Callers change the special cases afterwards.
    /// </summary>
    static EffectSoundData Row(int id, float lifeTime, eSoundMixerType mixer = eSoundMixerType.UI)
    {
        var row = new EffectSoundData { id = id, type = eEffectType.Sound, mixerType = mixer, priority = 128, volume = 0.5f, loopSound = true, dataPaths = ["sounds/interface/reward"] };
        row.SetLifeTime(lifeTime);
        row.EngineConvert();
        return row;
    }

    /// <summary>
    /// Lists effects in the order in which they are held, including those that still fade out but
    /// not those already marked for deletion.
    /// </summary>
    static int[] Heard => [.. EffectObject.GetEffectList().Where(effect => !effect.IsDelete).Select(effect => effect.Data!.id)];
    /// <summary>
    /// Zero stands for no music, which no row uses as its id.
    /// </summary>
    static int Song => SoundEffect.BGMSoundEffect?.Data?.id ?? 0;

    /// <summary>Runs frames until the sound's clip is loaded and plays.</summary>
    void Load() => Until(() => AudioSource.Playing.Count > 0);

    [Fact]
    public void A_sound_effect_plays_for_the_lifetime_in_its_row()
    {
        var key = EffectManager.PlayEffect(Click);
        Load();
        var source = AudioSource.Playing[0];
        Assert.Equal((0.5f, true, EffectManager.GetMixerGroup(eSoundMixerType.UI)), (source.Volume, source.Loop, source.Group));
        Assert.True(EffectManager.IsEffectPlay(key));
        Seconds(1.1f);
        // Stopping a key that has already ended is allowed and returns 0 instead of the effect's
        // id.
        Assert.Equal((false, 0, 0), (EffectManager.IsEffectPlay(key), EffectManager.StopEffect(key), AudioSource.Playing.Count));

        // A row with lifetime zero or without a clip still gives a key, but nothing plays under
        // it. An unknown id gives key 0 and logs an error, which the test must expect or it would
        // count as a failure.
        Assert.False(EffectManager.IsEffectPlay(EffectManager.PlayEffect(Timeless)));
        Assert.False(EffectManager.IsEffectPlay(EffectManager.PlayEffect(Silent)));
        Assert.Equal(0u, EffectManager.PlayEffect(99));
        ExpectError("Effect id is not exist: 99");
    }

    [Fact]
    public void Stopping_a_sound_cuts_it_off_or_fades_it_out()
    {
        var target = new SceneObject("target");
        uint cut = EffectManager.PlayEffect(Click, target), fades = EffectManager.PlayEffect(Fading, target);
        Until(() => AudioSource.Playing.Count == 2);
        // Fading was started second, so it is the second source in the list.
        var fading = AudioSource.Playing[1];
        Assert.Equal(Click, EffectManager.StopEffect(cut));
        Seconds(5);
        Assert.Equal(Fading, EffectManager.StopEffect(fades));
        Seconds(2.5f);
        // Half of 0.5 is left after 2.5 s, so the whole fade takes about 5 s. The check of 5.5 s
        // in all below comes just after its end.
        Assert.InRange(fading.Volume, 0.2f, 0.3f);
        // Destroying the target in mid-fade must neither keep the sound alive nor leave an effect
        // behind.
        EngineObject.DestroyNow(target);
        Seconds(3);
        Assert.Empty(AudioSource.Playing);
        Assert.Empty(EffectObject.GetEffectList());
    }

    [Fact]
    public void A_link_effect_starts_and_stops_its_linked_effects()
    {
        var target = new SceneObject("target");
        EffectManager.PlayEffect(Link, target);
        // Timeless is also in addEffect, but its lifetime of zero keeps it out of the list.
        Assert.Equal([Link, Click, Fading], Heard);
        Seconds(1.5f);
        Assert.Equal([Link, Fading], Heard);
        // When Link ends, Fading fades out slowly, and the linked Click begins.
        Seconds(1.6f);
        // Sorted, because the order of the fading and the new effect does not matter here.
        Assert.Equal([Fading, Click], Heard.OrderDescending());
        EffectManager.RemoveGameObjectEffectAll(target);
        Seconds(8);
        Assert.Empty(Heard);

        EffectManager.PlayEffect(Link);
        EffectManager.DeleteEffectAll(true);
        Assert.DoesNotContain(Link, Heard);
    }

    [Fact]
    public void New_music_begins_while_the_old_fades()
    {
        var told = new List<(int, int)>();
        EventManager.Trigger.GetEffectTrigger().onChangedBGM += (_, before, _, now) => told.Add((before, now));
        Music.PlayBGM(Songs, BGMPriority.Field, playForce: false);
        Load();
        // Asking again for the song that already plays must change nothing. The list of told
        // changes at the end would otherwise hold a third entry.
        Music.PlayBGM(Songs, BGMPriority.Field, playForce: false);
        Music.PlayBGM(Songs + 1, BGMPriority.Field, playForce: false);
        Until(() => AudioSource.Playing.Count == 2);
        // With false the music survives, even during the change between two songs.
        EffectManager.DeleteEffectAll(false);
        Seconds(3.1f);
        Assert.Equal([Songs + 1], Heard);
        Assert.Equal(0.5f, Assert.Single(AudioSource.Playing).Volume, 0.01f);
        Assert.Equal([(0, Songs), (Songs, Songs + 1)], told);
    }

    [Fact]
    public void Simultaneous_copies_of_a_sound_keep_their_full_volume()
    {
        for (var i = 0; i < 8; i++)
            EffectManager.PlayEffect(Click, Vector3.Zero);
        Until(() => AudioSource.Playing.Count == 8);
        Assert.All(AudioSource.Playing, static source => Assert.Equal(0.5f, source.Volume));
    }

    /// <summary>Mixes the playing sounds, and returns the loudest sample.</summary>
    static float Loudest(SoundMixer mixer, int samples)
    {
        // Update takes over the sources that play now, and has to come before Mix. Only the X
        // channel of each sample is measured.
        mixer.Update();
        float loudest = 0;
        foreach (var sample in mixer.Mix(samples))
            loudest = Math.Max(loudest, Math.Abs(sample.X));
        return loudest;
    }

    /// <summary>Fails unless the condition holds within 10 seconds. Repeats it until then, because another thread decodes the clips.</summary>
    static void Soon(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(10)));

    [Fact]
    public void Copies_of_a_sound_that_begin_together_are_as_loud_as_one()
    {
        var mixer = new SoundMixer();
        float LoudestOf(int copies)
        {
            for (var i = 0; i < copies; i++)
                EffectManager.PlayEffect(Short);
            Until(() => AudioSource.Playing.Count == copies);
            var loudest = Loudest(mixer, SoundMixer.Rate / 2);
            EffectManager.DeleteEffectAll(true);
            // Mixes one more second and ignores it, so that the fade-out of the deleted copies
            // does not leak into the next measurement.
            Loudest(mixer, SoundMixer.Rate);
            return loudest;
        }
        // Before the clip is decoded the result is 0, so the first condition fails and the whole
        // measurement is repeated.
        Soon(() => LoudestOf(1) is > 0 and var one && Math.Abs(one - LoudestOf(8)) < 0.001f);
    }

    [Fact]
    public void Many_copies_of_a_sound_do_not_silence_a_less_important_one()
    {
        const int copies = 40;
        var mixer = new SoundMixer();
        EffectManager.PlayEffect(Click);
        Load();
        // The row gave 128. With 200 the sound ranks below the 40 copies, as a higher number means
        // less important.
        AudioSource.Playing[0].Priority = 200;
        for (var i = 0; i < copies; i++)
            EffectManager.PlayEffect(Short);
        Until(() => AudioSource.Playing.Count == copies + 1);
        // The copies of Short end within the first second. In the next one, only the repeating Click is heard.
        Soon(() => Loudest(mixer, SoundMixer.Rate) > 0 && Loudest(mixer, SoundMixer.Rate) > 0);
    }

    [Fact]
    public void A_stopped_sound_fades_out()
    {
        var mixer = new SoundMixer();
        // Each attempt starts a new sound, since the clip may not yet be decoded in the first
        // ones. The calls in the conditions each mix further samples, so their order matters.
        Soon(() =>
        {
            EffectManager.PlayEffect(Click);
            Load();
            Loudest(mixer, 2048);
            EffectManager.DeleteEffectAll(true);
            // A device may request only a few samples at a time.
            var isFading = Loudest(mixer, 10) > 0 && Loudest(mixer, 10) > 0;
            return isFading && Loudest(mixer, 2048) > 0 && Loudest(mixer, 2048) == 0;
        });
    }

    [Fact]
    public void Near_sounds_have_less_stereo_panning_and_distant_ones_fade_out()
    {
        new SceneObject("ears").AddComponent<AudioListener>();
        var source = new SceneObject("source").AddComponent<AudioSource>();
        source.SpatialBlend = 1;
        source.MinDistance = 4;
        source.MaxDistance = 60;
        (float Gain, float Pan) At(float metres)
        {
            source.Transform.Position = new(metres, 0, 0);
            return (source.Gain, source.Pan);
        }
        // Up to MinDistance the gain stays 1 and the pan grows with distance: 1 m of 4 gives 0.25.
        // Beyond it the gain is MinDistance divided by distance, 4 / 8 = 0.5.
        Assert.Equal([(1, 0), (1, 0.25f), (1, -1), (0.5f, 1), (0, 1)], [At(0), At(1), At(-4), At(8), At(60)]);
        // At 55 m the quotient 4 / 55 is halved, because near MaxDistance the sound is also drawn
        // down to zero.
        Assert.Equal(4 / 55f / 2, At(55).Gain, 0.001f);
    }

    [Fact]
    public void A_long_frame_does_not_cut_off_a_short_sound()
    {
        EffectManager.PlayEffect(Short);
        Frames(1, 0.5f);
        Load();
        var source = AudioSource.Playing[0];
        // A delta of 0.5 s for the frame in which the sound began must not advance the sound.
        Frames(1, 0.5f);
        Assert.True(source.IsHeard);
        // Stops 0.05 s before the clip's end, so the sound must still be heard. The next 0.1 s go
        // past the end.
        Seconds(source.Clip!.Length - 0.05f);
        Assert.True(source.IsHeard);
        Seconds(0.1f);
        Assert.Empty(Heard);
        Assert.Empty(AudioSource.Playing);
    }

    [Fact]
    public void The_music_list_with_the_highest_priority_plays_in_a_loop()
    {
        Music.ReserveTrack([Songs, Songs + 1], BGMPriority.Field, playNextBGM: true, BGMPlayOrder.None);
        Assert.Equal(Songs, Song);
        // A song lasts 20 s, so by now the next one in the list has taken over.
        Seconds(SongSeconds + 5.1f, 0.1f);
        Assert.Equal(Songs + 1, Song);

        Music.ReserveTrack([Songs + 2], BGMPriority.Battle, playNextBGM: true, BGMPlayOrder.RandomStart);
        Assert.Equal(Songs + 2, Song);
        // A request of lower priority does not interrupt Battle. Once that list is cleared, the
        // Field list plays again from its first song.
        Music.PlayBGM(Songs + 3, BGMPriority.Field, playForce: false);
        Assert.Equal(Songs + 2, Song);
        Music.ClearTrack(BGMPriority.Battle, playNextBGM: true);
        Assert.Equal(Songs, Song);

        Music.StopBGM();
        Seconds(10, 0.1f);
        Assert.Equal(0, Song);
        Music.ReserveTrack([Songs, Songs + 1], BGMPriority.Field, playNextBGM: true, BGMPlayOrder.Random);
        // After StopBGM a new list is only remembered; ResumeBGM starts it.
        Assert.Equal(0, Song);
        Music.ResumeBGM();
        Assert.Equal(Songs + 1, Song);

        // Click belongs to the UI mixer group and is no music, so even playForce and the Event
        // priority must leave the song alone.
        Music.PlayBGM(Click, BGMPriority.Event, playForce: true);
        Assert.Equal(Songs + 1, Song);
        Music.ClearTracksAll(true);
        Seconds(10, 0.1f);
        Assert.Empty(Heard);
    }

    [Fact]
    public void The_login_music_plays_until_the_first_zone_is_entered()
    {
        var login = new SceneObject("login");
        // The object stays inactive until the list is filled, so the component finds its song when
        // it becomes active.
        login.SetActive(false);
        login.AddComponent<LoginBGMPlay>().BGMList.Add(Songs);
        login.SetActive(true);
        Assert.Equal(Songs, Song);
        Music.ReserveTrack([Songs + 1], BGMPriority.Field, playNextBGM: true, BGMPlayOrder.RandomStart);
        Assert.Equal(Songs, Song);
        // The login music outlives its object and resists the Field list. ClearTracksAll is what
        // frees the way for the zone's song.
        EngineObject.DestroyNow(login);
        Assert.Equal(Songs, Song);
        Music.ClearTracksAll(true);
        Music.PlayBGM(Songs + 1, BGMPriority.Field, playForce: false);
        Assert.Equal(Songs + 1, Song);
    }

    [Theory]
    [InlineData(0, -80)]
    [InlineData(0.7f, -9)]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    public void Volumes_are_converted_to_decibels_from_minus_80_to_0(float volume, float decibels)
    {
        // Volumes above 1 are limited to 0 dB and silence is -80 dB. Between them the scale is not
        // the usual amplitude formula, which would give about -3.1 for 0.7 and not -9.
        EffectManager.SetMixerGroupVolume(eSoundMixerType.Voice, volume);
        Assert.Equal(decibels, EffectManager.GetMixerGroup(eSoundMixerType.Voice)!.Decibels, 3);
    }
}
