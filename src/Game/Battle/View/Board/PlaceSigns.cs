/*
 * Marks tower places with a light and a picture for each modification, drawn in the ground pass.
 * For each place, DrawGround lets Read fill the shared list _signs, picks one sign by the clock
 * and draws it through the local Add. Until the throw is over, equipment signs fly in from a hero
 * instead of lying on their place. _signs holds just the place read last, so it must be used
 * before the next call of Read.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Lights the places of both boards that change the tower on them. Several signs of a place take turns. Gear is thrown there by its hero
/// before the first wave.
/// </summary>
public sealed class PlaceSigns(BattleLooks looks, World world) : Behaviour, IWorldDraw
{
    /// <summary>The second of the battle in which heroes throw gear onto the places: after the players have been introduced.</summary>
    public const float ThrowTime = 2.6f;

    public static readonly SKColor Armour = Palette.Rgb(0x4FBE1B), Chemicals = Palette.Rgb(0xFF8A2A), Camouflage = Palette.Rgb(0x9B3DF5);

    private const float TurnSeconds = 3, PictureSize = 84, ThrowSeconds = 1, ThrowHeight = 240;

    private readonly Sign
        _armour = new(looks, "equipment/40-body-armor", Armour),
        _chemicals = new(looks, "equipment/41-chemical-protector", Chemicals),
        _camouflage = new(looks, "equipment/42-camouflage", Camouflage),
        _technology = new(looks, "talents/15_3_1-secret-technology", Palette.Rgb(0x31B8FF)),
        _punkStage = new(looks, "projectiles/note", Palette.Rgb(0xFF4FB8));

    /// <summary>The arrows that tell whether gear helps or harms the tower on its place.</summary>
    private readonly Sprite
        _helps = looks.Atlas.Get(new ChipLook("arrow-up", Palette.Gain)), _harms = looks.Atlas.Get(new ChipLook("arrow-down", Palette.Red.Full));

    private readonly List<Sign> _signs = [];
    private readonly Filter _places = world.Filter.With<TowerPlace>().With<PositionComponent>().Build();

    public void DrawGround(WorldPainter painter)
    {
        // The count is shared by all places, so they switch together. After 7 seconds it is 2,
        // which picks index 0 of two signs and index 2 of three.
        var turn = (int)(Stage.Clock.Time / TurnSeconds);
        // Runs from 0 at 2.6 seconds over 0.5 at 3.1 to 1 at 3.6. Without a battle time it stays
        // 0, and thrown gear isn't drawn at all.
        var way = world.First<BattleTime>() is { } state ? Math.Clamp((state.Get<BattleTime>().Time - ThrowTime) / ThrowSeconds, 0, 1) : 0;
        foreach (var place in _places)
        {
            Read(place);
            if (_signs.Count == 0) continue;
            var (sign, point) = (_signs[turn % _signs.Count], painter.ToCanvas(place.Get<PositionComponent>().Position));
            if (way < 1 && sign.IsThrown)
            {
                // Camouflage comes from the other team's hero, the rest from the hero of the
                // place's own team.
                var hero = painter.ToCanvas(place.GetTeam(opposite: sign == _camouflage).Get<TeamPivots>().HeroShots[0].Position);
                var flying = Vector2.Lerp(new(hero.X, hero.Y), new(point.X, point.Y), way);
                // Canvas y grows downwards, so subtracting lifts the picture. The parabola is 0 at
                // both ends and 1 halfway: the lift is 180 at a quarter of the way and 240 in the
                // middle.
                if (way > 0) Add(sign, flying.X, flying.Y - 4 * way * (1 - way) * ThrowHeight);
                continue;
            }
            painter.Sprites.Add(sign.Light, point.X, point.Y);
            // A busy place keeps its light but not the picture.
            if (!place.Has<BusyPlace>()) Add(sign, point.X, point.Y, 0.8f);
        }

        void Add(Sign sign, float x, float y, float alpha = 1)
        {
            painter.Sprites.Add(sign.Picture, x, y, alpha: alpha);
            // A partner's camouflage helps.
            var harms = sign == _camouflage && world.First<COOPWavesData>() is null;
            if (sign.IsThrown) painter.Sprites.Add(harms ? _harms : _helps, x + 36, y + 30, 1.3f);
        }
    }

    private void Read(Entity place)
    {
        _signs.Clear();
        if (place.Has<BodyArmorEquipmentModification>()) _signs.Add(_armour);
        if (place.Has<ChemicalProtectorEquipmentModification>()) _signs.Add(_chemicals);
        if (place.Has<CamouflageEquipmentModification>()) _signs.Add(_camouflage);
        if (place.Has<ThiefTalent_3_1_SecretTechnologyPlace>()) _signs.Add(_technology);
        // This sign depends on the team as well as the place: it needs a corner and a Punk among
        // the team's tower types.
        if (place.Get<TowerPlace>().IndexPosition.IsCorner() && place.GetTeam().GetTowerType(TowerIds.Punk) is not null) _signs.Add(_punkStage);
    }

    private sealed class Sign(BattleLooks looks, string picture, SKColor colour)
    {
        /// <summary>
        /// The folder in the picture's path decides both whether the sign is thrown and whether it
        /// gets an arrow.
        /// </summary>
        public bool IsThrown { get; } = picture.StartsWith("equipment/", StringComparison.Ordinal);

        public Sprite Picture { get; } = looks.Atlas.Get(new PictureArt(picture, PictureSize));

        public Sprite Light { get; } = looks.Atlas.Get(new LitPlaceLook(colour.Fade(0.45f), SKColors.White.Fade(0.2f)));
    }
}
