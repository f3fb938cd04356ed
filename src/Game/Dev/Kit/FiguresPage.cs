/*
 * Shows towers, units, effects, numbers and shots side by side, in seven columns and a grid of
 * effects. Create lays out the still parts (headings, tiles, notes) and adds one behaviour that
 * draws all that moves. That behaviour builds its figures on one atlas in OnAwake; Update then
 * moves the clock, restarts effects that have ended and adds numbers, and Draw paints everything
 * from the same clock. The still and the moving parts meet only through shared coordinates, so a
 * row that moves in one must move in the other.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Particles;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Dev.Kit;

/// <summary>The page of the widget kit with towers and units in all their looks, the effects, and the numbers over a battle.</summary>
internal sealed class FiguresPage : Behaviour, IDraw, IUpdate
{
    /// <summary>
    /// Centres of the seven columns: 90, 240, 390 and so on up to 990. Tiles, notes and figures all
    /// count from here.
    /// </summary>
    private const float FirstColumn = 90, Column = 150;

    /// <summary>
    /// The three note arrays are read by column, so each needs seven entries, in the order of the
    /// figures that OnAwake builds.
    /// </summary>
    private static readonly string[] ClassNotes = ["main damage", "support dmg", "support", "curse", "aura", "special", "main damage"];
    private static readonly string[] TowerNotes = ["idle", "frozen", "can't merge", "partner", "phase 2", "phase 3", "cursed"];
    private static readonly string[] UnitNotes = ["normal", "frozen", "poisoned", "stunned", "no armour", "electrified", "boss"];

    private static readonly (string Name, ParticleEffect Effect)[] Presets =
    [
        ("hit", Effects.Hit), ("blast", Effects.Blast), ("burn", Effects.Burn), ("frost", Effects.Frost), ("poison", Effects.Poison),
        ("shock", Effects.Shock), ("buff", Effects.Buff), ("curse", Effects.Curse), ("puff", Effects.Puff), ("splat", Effects.Splat),
        ("portal", Effects.Portal), ("coins", Effects.Coins),
    ];

    /// <summary>
    /// The position also sets the tier: OnAwake gives the first entry tier 1 and the last tier 7.
    /// The order has to match ClassNotes.
    /// </summary>
    private static readonly (string Picture, ETowerClassType Class)[] Classes =
    [
        ("towers/21-electrician", ETowerClassType.MainDamage), ("towers/03-welder", ETowerClassType.SupportDamage),
        ("towers/55-priest", ETowerClassType.Support), ("towers/06-iceman", ETowerClassType.Curse),
        ("towers/38-scarecrow", ETowerClassType.Auragenerator), ("towers/18-spy", ETowerClassType.Special),
        ("towers/59-ninja", ETowerClassType.MainDamage),
    ];

    private static readonly (NumberKind Kind, string Text, float X)[] Numbers =
    [
        (NumberKind.Hit, "86", 80), (NumberKind.Crit, "12.4K", 270), (NumberKind.Heal, "+120", 480),
        (NumberKind.Mana, "+25", 720), (NumberKind.Miss, "MISS", 860),
    ];

    private static readonly ShotLook[] Shots =
    [
        new(Palette.Rgb(0xFFF3A0), new(Palette.Rgb(0xFFB21E))), new(Palette.Rgb(0xFFB0E6), new(Palette.Rgb(0xFF4FB8))),
        new(Palette.Rgb(0xE8FBFF), new(Palette.Rgb(0x6FCBFF))) { Picture = "projectiles/ice" },
        new(Palette.Rgb(0xFFD0A0), new(Palette.Rgb(0xFF7A1A))) { Picture = "projectiles/flame" },
    ];

    private static readonly LaserLook Laser = new(240, Palette.Red.Full, Palette.Red.Light);

    private Atlas _atlas = null!;
    private SpriteBatch _batch = null!;
    private ParticleField _particles = null!;
    private FloatingNumbers _numbers = null!;
    private TowerFigure[] _towers = [], _looks = [];
    private UnitFigure[] _units = [];
    private SpriteText _letters = null!;
    /// <summary>
    /// One handle for each preset, at the same index. Update replaces a handle as soon as its burst
    /// is over.
    /// </summary>
    private readonly Burst[] _bursts = new Burst[Presets.Length];
    /// <summary>
    /// Since _nextNumbers starts at 0, the first Update already shows a set of numbers.
    /// </summary>
    private float _time, _nextNumbers;

    public static SceneObject Create()
    {
        var page = new SceneObject("Figures", Rect.Fill())
        {
            Notes.Heading("TIERS 1–7 AND CLASS COLOURS", 16),
            Notes.Heading("TOWER LOOKS", 252),
            Notes.Heading("UNIT LOOKS", 490),
            Notes.Heading("12 EFFECTS", 742),
            Notes.Heading("FLOATING NUMBERS", 1258),
            Notes.Heading("SHOTS, LIGHTNING, LASER", 1440),
        };
        for (var i = 0; i < 7; i++)
        {
            page.Add(Tile(i, 72));
            page.Add(Tile(i, 310));
            page.Add(new SceneObject("Ground", Rect.At(FirstColumn + i * Column - 66, 600, 132, 100))
            {
                new Visual(new FlatLook(Palette.Rgb(0xE9C98C)) { Radius = 24 }),
            });
            page.Add(Notes.Note(ClassNotes[i], FirstColumn + i * Column, 210));
            page.Add(Notes.Note(TowerNotes[i], FirstColumn + i * Column, 448));
            page.Add(Notes.Note(UnitNotes[i], FirstColumn + i * Column, 708));
        }
        // Plates come from Place, as do the bursts in Update, so each effect plays on its own
        // plate.
        for (var i = 0; i < Presets.Length; i++)
        {
            var (x, y) = Place(i);
            page.Add(new SceneObject(Presets[i].Name, Rect.At(x - 82, y - 86, 164, 172)) { new Visual(new FlatLook(Palette.Rgb(0xE9C98C)) { Radius = 24 }) });
            page.Add(new SceneObject("Name", Rect.At(x - 80, y + 78, 160, 40)) { new Label(Presets[i].Name, Lettering.Loud(28)) });
        }
        // Added after the tiles and plates, so that the figures are drawn over them.
        page.Add(new SceneObject("Figures", Rect.Fill()) { new FiguresPage() });
        return page;
    }

    public void Update(float deltaTime)
    {
        _time += deltaTime;
        _particles.Advance(deltaTime);
        _numbers.Advance(deltaTime);
        for (var i = 0; i < Presets.Length; i++)
        {
            // A burst that still plays is left alone; one that has ended starts again at the same
            // place, so the effects repeat without being loops.
            if (_particles.IsPlaying(_bursts[i])) continue;
            var (x, y) = Place(i);
            _bursts[i] = _particles.Play(Presets[i].Effect, x, y, 0.72f);
        }
        _nextNumbers -= deltaTime;
        if (_nextNumbers > 0) return;
        // Set anew rather than added to, so a long frame brings one set of numbers and not several
        // to catch up.
        _nextNumbers = 1.1f;
        for (var i = 0; i < Numbers.Length; i++) _numbers.Add(Numbers[i].Kind, Numbers[i].Text, Numbers[i].X, 1380);
    }

    public void Draw(Painter painter)
    {
        _batch.Begin(painter);
        // Three passes over the figures: what lies on the ground, then bodies, then signs. Within
        // one pass per column, the ground of a figure could cover the body of its neighbour.
        for (var i = 0; i < 7; i++)
        {
            _towers[i].DrawGround(_batch, FirstColumn + i * Column, 134, _time);
            _looks[i].DrawGround(_batch, FirstColumn + i * Column, 372, _time);
            _units[i].DrawGround(_batch, FirstColumn + i * Column, 640);
        }
        // The shift by column keeps neighbours from moving in step: column 2 is 0.74 seconds ahead
        // of column 0.
        for (var i = 0; i < 7; i++) _towers[i].DrawBody(_batch, FirstColumn + i * Column, 134, _time + i * 0.37f);
        for (var i = 0; i < 7; i++) _looks[i].DrawBody(_batch, FirstColumn + i * Column, 372, _time + i * 0.37f);
        for (var i = 0; i < 7; i++) _units[i].DrawBody(_batch, FirstColumn + i * Column, 640, _time + i * 0.2f);
        for (var i = 0; i < 7; i++)
        {
            _towers[i].DrawSigns(_batch, FirstColumn + i * Column, 134, _time);
            _looks[i].DrawSigns(_batch, FirstColumn + i * Column, 372, _time);
            _units[i].DrawSigns(_batch, FirstColumn + i * Column, 640, _time, _letters);
        }
        DrawShots();
        _batch.End();
        _particles.Draw(painter);
        _numbers.Draw(painter);
    }

    private void DrawShots()
    {
        for (var i = 0; i < Shots.Length; i++)
        {
            // Share of the path covered, from 0 up to 1, then from the start again. At 1.2 paths a
            // second a flight takes about 0.83 seconds, and each shot is 0.27 of a path ahead of
            // the one above it.
            var way = (_time * 1.2f + i * 0.27f) % 1;
            // Fades in over the first sixth of the path and out over the last. At way = 0.1, x is
            // 60 + 52 = 112 and alpha is 6 * 0.1 = 0.6; in the middle Math.Min holds it at 1.
            var (x, y, alpha) = (60 + way * 520, 1540 + i * 42, Math.Min(1, 6 * Math.Min(way, 1 - way)));
            // The trail goes in first, so that the shot lies on top of it.
            _batch.Add(_atlas.Get(Shots[i].Trail), x, y, alpha: alpha);
            _batch.Add(_atlas.Get(Shots[i]), x, y, alpha: alpha);
        }
        Lightning.Draw(_batch, 660, 1560, 1020, 1530, _time);
        // The last factor swings between 0.85 and 1.15, which makes the laser pulse.
        _batch.AddStretched(_atlas.Get(Laser), 700, 1640, 1, 1 + 0.15f * MathF.Sin(_time * 20));
    }

    protected override void OnAwake()
    {
        // The atlas comes first, because the batch, the particles, the numbers and the figures are
        // all built on it.
        _atlas = new();
        _batch = new(_atlas);
        _particles = new(_atlas);
        _numbers = new(_atlas, Stage.Assets.Fonts);
        // Holds just these characters. The numbers of the units, such as "1.2K", are drawn with
        // them, so a new sign there has to be added here.
        _letters = new SpriteText(_atlas, Stage.Assets.Fonts, UnitFigure.NumberStyle).With("0123456789.KM");
        _towers = [.. Classes.Select((tower, index) => new TowerFigure(_atlas, tower.Picture, tower.Class) { Tier = index + 1 })];
        // In the order of TowerNotes. Entries 4 and 6 get their chips below, by index, so a change
        // of order must carry those indexes along.
        _looks =
        [
            Psycho(), Psycho(TowerLook.Frozen), Psycho(TowerLook.CannotMerge), Psycho(isDropTarget: true),
            Psycho(phase: 2), Psycho(phase: 3), Psycho(),
        ];
        _looks[4].Chips = (new("arrow-up", Palette.Gain), null);
        _looks[6].Chips = (new("stun", Palette.Purple.Full), new("arrow-down", Palette.Red.Full));
        UnitLook[] states = [UnitLook.Normal, UnitLook.Frozen, UnitLook.Poisoned, UnitLook.Stunned, UnitLook.ArmourBroken, UnitLook.Electrified];
        float[] health = [1, 0.8f, 0.6f, 0.45f, 0.3f, 0.2f, 0.7f];
        // Six states and the boss make the seven units that Draw expects, and health has one value
        // for each.
        _units = [.. states.Select(state => new UnitFigure(_atlas, "units/0-usual", 104) { Look = state }), new(_atlas, "bosses/sumo", 134, isBoss: true)];
        for (var i = 0; i < _units.Length; i++) (_units[i].Health, _units[i].Number) = (health[i], "1.2K");
        // Replaces the "1.2K" that the loop has just given to the boss too.
        _units[^1].Number = "96K";
        Lightning.Prepare(_atlas);
    }

    protected override void OnDestroyed() => _atlas.Dispose();

    private TowerFigure Psycho(TowerLook look = TowerLook.Normal, int phase = 1, bool isDropTarget = false) =>
        new(_atlas, "towers/23-psyho", ETowerClassType.MainDamage) { Tier = 3, Look = look, Phase = phase, IsDropTarget = isDropTarget };

    private static SceneObject Tile(int column, float y) => new("Tile", Rect.At(FirstColumn + column * Column - 66, y, 132, 124))
    {
        new Visual(new TileLook(new(Palette.Rgb(0xFBF3DA), Palette.Rgb(0xF0E0B8)), Palette.Rgb(0x8A6E42))),
    };

    /// <summary>
    /// Six presets to a row: preset 7 is in column 1 of row 1, at (98 + 177, 878 + 214) = (275,
    /// 1092). A thirteenth would open a row at y = 1306, among the floating numbers.
    /// </summary>
    private static (float X, float Y) Place(int preset) => (98 + preset % 6 * 177, 878 + preset / 6 * 214);
}
