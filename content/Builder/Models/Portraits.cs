using System.Numerics;
using Builder.Art;
using SkiaSharp;
using VYRShareLib;
using static Builder.Models.Shape;

namespace Builder.Models;

/// <summary>Renders portraits of player classes and NPCs.</summary>
static class Portraits
{
    const int Size = 384, MedalSize = 144, ColoursOfHair = 5;

    /// <summary>Section of a portrait for round frames: the head and a little of the shoulders.</summary>
    static readonly SKRect Head = SKRect.Create(16, 4, 352, 352);

    /// <summary>Areas of an NPC's eyes and mouth. content/ui/fragments/quest.xml repeats them at its own scale.</summary>
    static readonly SKRectI Eyes = SKRectI.Create(120, 108, 180, 108), Mouth = SKRectI.Create(180, 198, 84, 60);

    /// <summary>NPCs who speak, each with the colour of the background and the moods that the dialogues use.</summary>
    static readonly (string Name, string Figure, SKColor Ground, Mood[] Moods)[] Speakers =
    [
        ("npc_smith", "npc_blacksmith", new(0xFFB0683A), [Mood.Calm, Mood.Glad, Mood.Stern]),
        ("npc_merchant", "npc_merchant", new(0xFFB08A3C), [Mood.Calm, Mood.Glad, Mood.Worried]),
        ("npc_guard", "npc_guard", new(0xFF5C82A8), [Mood.Calm]),
        ("npc_captain", "npc_captain", new(0xFF5A6CA4), [Mood.Calm, Mood.Glad, Mood.Stern]),
        ("npc_elder", "npc_elder", new(0xFF6E9468), [Mood.Calm, Mood.Glad, Mood.Worried]),
        ("npc_priestess", "npc_priestess", new(0xFF6FA8C0), [Mood.Calm, Mood.Glad, Mood.Worried, Mood.Stern]),
        ("npc_innkeeper", "npc_innkeeper", new(0xFFC08A48), [Mood.Calm]),
        ("npc_herbalist", "npc_herbalist", new(0xFF7CAA62), [Mood.Calm, Mood.Glad]),
        ("npc_wayfinder", "npc_wayfinder", new(0xFF4E92A4), [Mood.Calm]),
        ("npc_farmer", "npc_villager", new(0xFF7FA8C4), [Mood.Calm, Mood.Glad, Mood.Stern]),
        ("npc_hunter", "npc_hunter", new(0xFF6E8A5A), [Mood.Calm, Mood.Glad]),
        ("npc_librarian", "npc_librarian", new(0xFF8C7A5A), [Mood.Calm, Mood.Glad, Mood.Worried]),
        ("npc_tombkeeper", "npc_tombkeeper", new(0xFF66788C), [Mood.Calm, Mood.Glad, Mood.Worried, Mood.Stern]),
        ("npc_clerk", "npc_housewife", new(0xFF8AA880), [Mood.Calm]),
        ("npc_child", "npc_child", new(0xFF8AC0E0), [Mood.Calm, Mood.Glad, Mood.Worried]),
        ("npc_buyer", "npc_buyer", new(0xFF9A6A96), [Mood.Calm]),
        ("npc_craftsman", "npc_craftsman", new(0xFF7A8A4E), [Mood.Calm, Mood.Glad]),
        ("npc_auctioneer", "npc_auctioneer", new(0xFFB06A8A), [Mood.Calm]),
        ("npc_guardswoman", "npc_guardswoman", new(0xFF6A94BC), [Mood.Calm, Mood.Worried]),
        ("npc_confessor", "npc_confessor", new(0xFF8A84AC), [Mood.Calm, Mood.Glad, Mood.Worried]),
        ("npc_finder", "npc_finder", new(0xFF9A7C5A), [Mood.Calm]),
        ("npc_wishkeeper", "npc_wishkeeper", new(0xFF6A74B8), [Mood.Calm]),
        ("npc_mythsmith", "npc_mythsmith", new(0xFF8A74A0), [Mood.Calm]),
    ];

    static readonly (string Name, string Figure, SKColor Ground, int CharacterId)[] Classes =
    [
        ("texture_cha_wa", "pc_melee", new(0xFFB0543C), 1),
        ("texture_cha_as", "pc_assassin", new(0xFF7A62B4), 2),
        ("texture_cha_ar", "pc_range_f", new(0xFF549A62), 3),
        ("texture_cha_so", "pc_magic_f", new(0xFF5078C4), 4),
        ("texture_cha_awaken_wa", "pc_warrior_2", new(0xFFF0BE58), 1),
        ("texture_cha_awaken_as", "pc_assassin_2", new(0xFFF0BE58), 2),
        ("texture_cha_awaken_ar", "pc_archer_2", new(0xFFF0BE58), 3),
        ("texture_cha_awaken_so", "pc_sorcerer_2", new(0xFFF0BE58), 4),
    ];

    public static void Write(string folder, string tables)
    {
        TableFormatterRegistry.Register();
        var colours = new LoaderHairColor();
        var looks = new LoaderLobbyModel();
        colours.Read(tables);
        looks.Read(tables);
        var hairOfClass = looks._lobbyModelDic!.Values.ToDictionary(look => look.characterID, HairOf);
        var figures = Speakers.Select(face => face.Figure).Concat(Classes.Select(face => face.Figure));
        var busts = figures.Select(Recipes.Find).AsParallel().Select(BuildBust).ToArray();
        var worn = busts.SelectMany(bust => bust.Carries).Select(carried => carried.Model).Concat(hairOfClass.Values.SelectMany(styles => styles)).Distinct();
        var wornModels = worn.AsParallel().Select(name => Model.Build(Recipes.Find(name), levels: 1));
        var models = busts.Concat(wornModels).ToDictionary(model => model.Name);
        DrawPlayers(folder, models, hairOfClass, colours);
        DrawSpeakers(folder, models);
    }

    /// <summary>Draws each player class, and its round portraits with every hairstyle and hair colour.</summary>
    /// <param name="hairOfClass">hair models by character id</param>
    static void DrawPlayers(string folder, Dictionary<string, Model> models, Dictionary<int, string[]> hairOfClass, LoaderHairColor colours) =>
        Parallel.ForEach(Classes, face =>
        {
            var styles = hairOfClass[face.CharacterId];
            Save(DrawWith(style: 1, colour: 1), folder, "UI/Common", face.Name);
            for (var style = 1; style <= styles.Length; style++)
            {
                for (var colour = 1; colour <= ColoursOfHair; colour++)
                {
                    using var portrait = DrawWith(style, colour, Size / 2);
                    WriteMedal(portrait, Path.Combine(folder, "UI/Common", $"{face.Name}_round_{style}{colour}.png"));
                }
            }

            SKBitmap DrawWith(int style, int colour, int size = Size)
            {
                var tone = colours.GetColor(face.CharacterId, style, colour);
                var material = new PartMaterial(V(tone.r, tone.g, tone.b));
                var draw = PrepareDrawing(models, face.Figure, Mood.Calm, size, hair: (styles[style - 1], material));
                return Frame(draw(Moves.None), face.Ground);
            }
        });

    /// <summary>Draws each NPC who speaks in all its moods, with closed eyes and an open mouth as separate pictures.</summary>
    static void DrawSpeakers(string folder, Dictionary<string, Model> models) =>
        Parallel.ForEach(Speakers, face =>
        {
            foreach (var mood in face.Moods)
            {
                var name = face.Name + mood.Name;
                var draw = PrepareDrawing(models, face.Figure, mood);
                // The face at rest comes first, because the next pictures reuse its light.
                Save(Frame(draw(Moves.None), face.Ground), folder, "UI/Npc", name);
                Save(Cut(Frame(draw(Moves.Eyes), face.Ground), Eyes), folder, "UI/NpcMoves", name + "_eyes");
                Save(Cut(Frame(draw(Moves.Mouth), face.Ground), Mouth), folder, "UI/NpcMoves", name + "_mouth");
            }
        });

    static void Save(SKBitmap picture, string folder, string place, string name)
    {
        PictureFiles.WritePlain(picture, Path.Combine(folder, place, name + ".png"));
        picture.Dispose();
    }

    /// <summary>Builds head and shoulders only, to save time.</summary>
    static Model BuildBust(Recipe recipe) => Model.Build(recipe with
    {
        // A larger Step would deform the skin around closed eyes.
        Step = 0.0105f,
        Triangles = recipe.Triangles / 2,
        Make = () =>
        {
            var whole = recipe.Make();
            return new()
            {
                SdfModel = whole.SdfModel.Above(1.08f), Skeleton = whole.Skeleton, Scale = whole.Scale, Face = whole.Face, HeadSize = whole.HeadSize, Features = whole.Features,
                Carries = [.. whole.Carries.Where(carried => carried.Node == Person.HeadBone)],
            };
        },
    }, levels: 1);

    /// <summary>Returns the hair models that players of a class can select.</summary>
    static string[] HairOf(LobbyModelData look) => [.. new[] { look.hairModel00!, look.hairModel01!, look.hairModel02! }.Select(path => Path.GetFileName(path))];

    /// <summary>Returns a function that draws a portrait at rest, with closed eyes or with an open mouth.</summary>
    /// <param name="hair">Hair of a player character; its colour also affects the skin. Null for the figure's own hair.</param>
    static Func<Moves, SKBitmap> PrepareDrawing(Dictionary<string, Model> models, string figure, Mood mood,
        int size = Size, (string Style, PartMaterial Colour)? hair = null)
    {
        var model = models[figure];
        var neck = model.Skeleton![Person.HeadBone];
        // A normal figure has the joint of its head at 1.43 m.
        var scale = neck.Y / 1.43f;
        // Effect_Head is 0.33 m above the joint of a normal head.
        var headSize = (model.Skeleton["Effect_Head"].Y - neck.Y) / 0.33f;
        // Person.Skull is 1 cm below the joint of the head.
        var skull = neck - V(0, 0.01f, 0) * scale;
        var turn = Matrix4x4.CreateFromQuaternion(Angles.Turn(mood.Turn.X, mood.Turn.Y, mood.Turn.Z));
        var turned = Matrix4x4.CreateTranslation(-neck) * turn * Matrix4x4.CreateTranslation(neck);
        Matrix4x4.Invert(turned, out var back);
        var pose = Enumerable.Repeat(Matrix4x4.Identity, model.Skeleton.Bones.Count).ToArray();
        pose[model.Skeleton.IndexOf(Person.HeadBone)] = turned;
        var complexion = hair is { } chosen ? ComplexionFor(chosen.Colour) : Vector3.One;
        var skin = Vector3.Normalize(model.Features!.Skin.Linear * complexion);

        SoftwarePainter? first = null;
        return moves =>
        {
            var painter = new SoftwarePainter(size, neck + V(0, 0.080f, 0) * scale, 0.290f * scale, turn: 14, tilt: 3);
            // All pictures reuse the first one's shadows, so that they match.
            if (first == null)
                DrawOn(painter.CreateShadowMap(), model.Levels[0]);
            else
                painter.ReuseLight(first);
            first ??= painter;
            DrawOn(painter, model.WithExpression!(mood.Show(model.Features.Expression, moves)));
            return painter.Finish(isCutOut: true, AddAgeAndStubble);
        };

        Vector3 AddAgeAndStubble(Vector3 point, Vector3 colour)
        {
            var onHead = (Vector3.Transform(point, back) - skull) / headSize;
            var isFace = onHead.Z >= 0.04f && (onHead.Y is >= -0.06f and <= 0.28f);
            if (!isFace || Vector3.Distance(Vector3.Normalize(colour), skin) > 0.10f)
                return colour;
            return colour * model.Face.Tint(model.Face.Unbend(onHead));
        }

        void DrawOn(SoftwarePainter view, ModelMesh face)
        {
            view.Draw(SetComplexion(face), pose, Matrix4x4.Identity, tint: Vector3.One, isFace: true);
            foreach (var carried in model.Carries.Select(carried => models[carried.Model]))
            {
                // The player's hair replaces the figure's usual hair.
                var worn = carried.HairColour != null && hair is { } selected ? models[selected.Style] : carried;
                var tint = worn.HairColour is { } own ? (hair?.Colour ?? own).Linear : Vector3.One;
                view.Draw(worn.Levels[0], skin: null, Matrix4x4.CreateTranslation(neck - worn.Skeleton![Person.HeadBone]) * turned, tint);
            }
        }

        ModelMesh SetComplexion(ModelMesh mesh)
        {
            var vertices = Array.ConvertAll(mesh.Vertices, vertex => IsSkin(vertex) ? vertex with { Colour = vertex.Colour * complexion } : vertex);
            return mesh with { Vertices = vertices };
        }

        // Skin has an alpha of 0: see PartMaterial.Alpha.
        static bool IsSkin(Vertex vertex) => vertex.Alpha < 0.25f;
    }

    /// <summary>Draws a person with a shadow on a coloured background, and disposes <paramref name="person"/>.</summary>
    static SKBitmap Frame(SKBitmap person, SKColor ground)
    {
        var picture = new SKBitmap(new SKImageInfo(person.Width, person.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        canvas.Scale(person.Width / (float)Size);
        using var air = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(Size * 0.36f, Size * 0.28f), Size * 0.95f, [Light(ground, 1.25f), ground, Light(ground, 0.30f)], [0, 0.35f, 1], SKShaderTileMode.Clamp),
        };
        using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(6, 8, 16, 16, new(0, 0, 0, 150)) };
        canvas.DrawRect(0, 0, Size, Size, air);
        canvas.DrawBitmap(person, SKRect.Create(Size, Size), SKSamplingOptions.Default, shadow);
        canvas.DrawBitmap(person, SKRect.Create(Size, Size), SKSamplingOptions.Default);
        canvas.Flush();
        person.Dispose();
        return picture;
    }

    /// <summary>Returns the tint of the skin for a hair colour, as HairModelBase.ComplexionFor does in the game.</summary>
    static Vector3 ComplexionFor(PartMaterial hair)
    {
        var bright = Math.Clamp((Vector3.Dot(hair.Colour, V(0.3f, 0.59f, 0.11f)) - 0.12f) / 0.42f, 0, 1);
        return new PartMaterial(Vector3.Lerp(V(0.80f, 0.68f, 0.60f), Vector3.One, bright)).Linear;
    }

    static void WriteMedal(SKBitmap portrait, string path)
    {
        using var medal = new SKBitmap(new SKImageInfo(MedalSize, MedalSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(medal);
        using var round = new SKRoundRect(new(0, 0, MedalSize, MedalSize), MedalSize / 2f);
        using var picture = SKImage.FromBitmap(portrait);
        canvas.ClipRoundRect(round, antialias: true);
        var head = SKMatrix.CreateScale(portrait.Width / (float)Size, portrait.Height / (float)Size).MapRect(Head);
        canvas.DrawImage(picture, head, new SKRect(0, 0, MedalSize, MedalSize), new SKSamplingOptions(SKCubicResampler.Mitchell));
        canvas.Flush();
        PictureFiles.WritePlain(medal, path);
    }

    static SKColor Light(SKColor colour, float light) =>
        new((byte)Math.Min(255, colour.Red * light), (byte)Math.Min(255, colour.Green * light), (byte)Math.Min(255, colour.Blue * light));

    /// <summary>Returns a piece of a picture, and disposes <paramref name="whole"/>.</summary>
    static SKBitmap Cut(SKBitmap whole, SKRectI place)
    {
        var piece = new SKBitmap(new SKImageInfo(place.Width, place.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(piece);
        canvas.DrawBitmap(whole, new SKPoint(-place.Left, -place.Top), SKSamplingOptions.Default);
        canvas.Flush();
        whole.Dispose();
        return piece;
    }
}
