/*
 * Builds the sample page as one tree of scene objects. Create lays out the sections from top to
 * bottom at fixed coordinates, and the helpers Coloured, ACard and Upgrade turn a column number
 * into a place in their row. Nearly everything is set once while the tree is built; the sample
 * bars made with FillingBar go on changing, driven by Update. The only link to the outside is the
 * action passed to Create, which the BATTLE button receives.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Dev.Kit;

/// <summary>The page of the widget kit with the widgets that menus are made of, in all their states.</summary>
internal static class WidgetsPage
{
    /// <summary>
    /// All coordinates are absolute within the page, and the number given to Notes.Heading is
    /// written by hand too. A row that grows therefore pushes nothing down: the headings and rows
    /// below it must be moved by hand. The handlers of the other buttons are empty or left out, so
    /// pressing them has no effect outside the widget.
    /// </summary>
    public static SceneObject Create(Action openPopup) => new("Widgets", Rect.Fill())
    {
        Notes.Heading("BUTTONS: NORMAL, BREATHING, DISABLED, TOO DEAR", 20),
        Parts.Button(Rect.At(34, 76, 236, 96), new("PLAY"), static () => { }),
        new SceneObject("Breathing", Rect.At(292, 76, 236, 96)) { new Button(new("PLAY")) { Breathes = true } },
        new SceneObject("Disabled", Rect.At(550, 76, 236, 96)) { new Button(new("PLAY")) { Interactable = false } },
        Parts.Button(Rect.At(808, 76, 236, 96), new() { Price = "400", Currency = "items/soft-currency", IsAffordable = false }, static () => { }),
        Coloured(0, "Yellow", Palette.Yellow),
        Coloured(1, "Blue", Palette.Blue),
        Coloured(2, "Purple", Palette.Purple),
        Coloured(3, "Red", Palette.Red),
        Coloured(4, "Orange", Palette.Orange),
        Parts.Button(Rect.At(28, 330, 190, 158), new("CO-OP") { Picture = "ui/coop", Tones = Palette.Blue, Radius = 42 }, static () => { }),
        new SceneObject("BATTLE", Rect.At(250, 314, 580, 196))
        {
            new Button(new("BATTLE") { Picture = "ui/tab-battle", Tones = Palette.Yellow, Lip = 18, Radius = 56, IsStriped = true }, openPopup)
            {
                // Unlike the sample named Breathing, this button sets Breathes together with a
                // click action, so both can be tried on one widget.
                Breathes = true,
            },
        },
        new SceneObject("QUESTS", Rect.At(862, 330, 190, 158))
        {
            new Button(new("QUESTS") { Picture = "ui/quests", Tones = Palette.Purple, Radius = 42 }),
            Parts.Marker(Palette.Red, "3", 24),
        },

        Notes.Heading("PANELS, CURRENCIES, BARS", 552),
        Parts.Panel(Rect.At(24, 612, 1032, 150),
            new SceneObject("Rays", Rect.At(-18, -38, 220, 220)) { new Rays(Palette.YellowText.Fade(0.45f), 12) },
            Parts.Picture(Rect.At(10, -10, 164, 164), "ranks/2-scout"),
            Parts.Text(Rect.At(190, 14, 300, 50), "SCOUT II", Lettering.Loud(42), TextAlign.Left),
            Parts.Text(Rect.At(560, 14, 296, 50), "1,284 / 1,400", Lettering.Loud(32, Palette.SoftText), TextAlign.Right),
            new SceneObject("Rating", Rect.At(192, 80, 660, 44)) { new FillingBar(Palette.Yellow) },
            new SceneObject("Chest", Rect.At(872, 4, 134, 134)) { new Picture("chests/04-rating-rare") { Floats = true } }),
        Parts.Show(Rect.At(64, 800, 176, 54), new CurrencyLook("items/soft-currency", "12.4K")),
        Parts.Show(Rect.At(300, 800, 146, 54), new CurrencyLook("items/hard-currency", "845")),
        Parts.Show(Rect.At(506, 800, 146, 54), new CurrencyLook("items/chip", "320")),
        Parts.Show(Rect.At(700, 790, 90, 90), new AvatarLook("towers/29-sniper")),
        Parts.Show(Rect.At(820, 800, 110, 44), new PillLook("EPIC", Palette.Purple.Face)),
        new SceneObject("Full", Rect.At(30, 890, 480, 40)) { new Bar(Palette.Green) { Value = 1, Text = "50/50" } },
        new SceneObject("Half", Rect.At(550, 890, 380, 40)) { new FillingBar(Palette.Blue) },
        new SceneObject("Count", Rect.At(980, 900, 1, 1)) { new Marker(new(Palette.Red, "3")) },
        new SceneObject("News", Rect.At(1030, 910, 1, 1)) { new Marker(new(Palette.Orange, "", 16)) },

        Notes.Heading("CARDS", 962),
        Parts.Well(Rect.At(16, 1010, 850, 278)),
        ACard(0, new("towers/24-cop", ERarityType.Common, "Lv. 5") { Shield = "factions/3-army", Sign = "NEW" }, new(0.55f, "22/40", false)),
        ACard(1, new("towers/30-beekeeper", ERarityType.Rare, "Lv. 6") { Shield = "factions/1-western" }, new(1, "50/50", true)),
        ACard(2, new("towers/45-mutactus", ERarityType.Epic, "Lv. 3") { Shield = "factions/4-cult" }),
        ACard(3, new("towers/17-sheriff", ERarityType.Legendary) { Source = "Rank 5", Shield = "factions/1-western" }),
        new SceneObject("Hero", Rect.At(886, 1060, 150, 150)) { new RoundButton("heroes/1-genius") },

        Notes.Heading("IN THE BATTLE", 1302),
        Upgrade(0, new("towers/21-electrician", ERarityType.Common, 2, "200")),
        Upgrade(1, new("towers/12-marine", ERarityType.Rare, 3, "400") { IsAffordable = false }),
        Upgrade(2, new("towers/06-iceman", ERarityType.Epic, 1, "100")),
        Upgrade(3, new("towers/10-mouthpiece", ERarityType.Legendary, 5, null)),
        Parts.Show(Rect.At(930, 1368, 96, 118), new SmallCardLook("towers/49-punk", ERarityType.Rare, 3)),
        new SceneObject("Reload", Rect.At(918, 1508, 116, 116)) { new RoundButton("heroes/2-racketeer") { Progress = 0.65f } },
        Parts.Show(Rect.At(0, 1650, 1080, 14), new StripesLook { HasEdges = true }),
    };

    /// <summary>
    /// Five columns fit: column 4 starts at 34 + 4 * 206 = 858 and ends at 1046. The step of 206
    /// leaves a gap of 18 between buttons that are 188 wide.
    /// </summary>
    private static SceneObject Coloured(int column, string name, Tones tones) =>
        Parts.Button(Rect.At(34 + column * 206, 212, 188, 72), new(name) { Tones = tones, Lip = 10 }, static () => { });

    /// <summary>
    /// The object is named after its picture. Column 3 ends at 34 + 3 * 208 + 190 = 848, still
    /// within the well behind the cards, which ends at 866; a fifth card would stick out. Without
    /// progress, Card.Progress is set to null.
    /// </summary>
    private static SceneObject ACard(int column, CardLook look, CardProgress? progress = null) =>
        new(look.Picture, Rect.At(34 + column * 208, 1024, 190, 249)) { new Card(look) { Progress = progress } };

    /// <summary>
    /// Column 3 ends at 34 + 3 * 218 + 200 = 888, just before the small card at 930, so there is no
    /// room for another column.
    /// </summary>
    private static SceneObject Upgrade(int column, UpgradeLook look) =>
        new(look.Picture, Rect.At(34 + column * 218, 1368, 200, 204)) { new Pressable<UpgradeLook>(look) };

    /// <summary>A sample bar whose value changes all the time.</summary>
    private sealed class FillingBar(Tones tones) : Behaviour, IUpdate
    {
        /// <summary>
        /// Created with the behaviour but attached only in OnAwake. Update writes to this same
        /// instance, which is why it is kept in a field.
        /// </summary>
        private readonly Bar _bar = new(tones);
        private float _time;

        /// <summary>
        /// Derives the bar from the total time, not from the number of frames, so the pace is the
        /// same at any frame rate.
        /// </summary>
        public void Update(float deltaTime)
        {
            _time += deltaTime;
            // Each step lasts 1.5 time units and the fifth is followed by the first again, so a
            // round takes 7.5. At a time of 4, 4 / 1.5 is cut to 2, which gives the value 2 / 4f =
            // 0.5 and the text "25/50".
            var step = (int)(_time / 1.5f) % 5;
            _bar.Value = step / 4f;
            _bar.Text = Texts[step];
        }

        /// <summary>
        /// Puts the bar on the same object as this behaviour, so it takes the rectangle that the
        /// page gave to that object.
        /// </summary>
        protected override void OnAwake() => Object.Add(_bar);

        /// <summary>
        /// Needs exactly one text for each of the five steps in Update. If the number changes, the
        /// 5 of the remainder and the 4f of the division must change with it.
        /// </summary>
        private static readonly string[] Texts = ["0/50", "12/50", "25/50", "37/50", "50/50"];
    }
}
