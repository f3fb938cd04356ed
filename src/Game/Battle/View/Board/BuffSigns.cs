using Corvane.Battle.Components;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>Chooses the signs over a tower that show its buffs: one for lasting buffs, and one for buffs that come and go.</summary>
public sealed class BuffSigns
{
    private static readonly SKColor Pink = Palette.Rgb(0xFF4FB8), Gold = Palette.Rgb(0xFFB12A);

    private static readonly Dictionary<Type, Sign> Signs = new()
    {
        [typeof(NcMouthPieceBuff)] = new("attack-speed", Gold, Lasts: true),
        [typeof(PowerStoneBuff)] = new("damage-up", Palette.Purple.Full, Lasts: true),
        [typeof(NcScarecrowBuff)] = new("kill", Palette.Orange.Full, Lasts: true),
        [typeof(NcTeslaBuff)] = new("lightning", Palette.Blue.Full, Lasts: true),
        [typeof(SingerBuff)] = new("sound-on", Pink, Lasts: true, IsCounted: true),
        [typeof(NcCosplayerImitationBuffFlag)] = new("random", Palette.Purple.Full, Lasts: true),
        [typeof(CoachTalent_1_1_ProteinBarFlag)] = new("plus", Gold, Lasts: true),
        [typeof(CoachTalent_1_2_EnergyBarFlag)] = new("lightning", Gold, Lasts: true),
        [typeof(LecanTalent_2_2_WellfedBuff)] = new("rage", Palette.Orange.Full, Lasts: true, IsCounted: true),
        [typeof(BlizzardTalent_2_2_CoolingBuff)] = new("frozen", Palette.Blue.Full, IsCounted: true),
        [typeof(NcAiBuff)] = new("charge", Palette.Blue.Full),
        [typeof(NcCoachSpeedBuff)] = new("attack-speed", Palette.Gain),
        [typeof(NcLadyDamageBuff)] = new("heart", Pink),
        [typeof(NcCosplayerDamageBuff)] = new("arrow-down", Palette.Red.Full),
        [typeof(NcPredictorCurse)] = new("mind", Palette.Red.Full),
        [typeof(SlimeSpeedAttackBuff)] = new("slime", Palette.Red.Full, Lasts: true),
        [typeof(ZombieVirusDebuff)] = new("virus", Palette.Red.Full, Lasts: true),
        [typeof(NcPredictorBuff)] = new("mind", Palette.Gain),
        [typeof(NcShamanWindBuff)] = new("away", Palette.Red.Full),
        [typeof(NcShamanFireBuff)] = new("damage-up", Palette.Orange.Full),
        [typeof(NcAiTalentBuff)] = new("damage-up", Palette.Orange.Full),
        [typeof(GeneralTalent_1_1_AddDamageBuff)] = new("damage-up", Palette.Orange.Full),
        [typeof(ThiefTalent_2_2_FreeHandsBuff)] = new("damage-up", Palette.Orange.Full),
    };

    private static readonly ChipLook Shield = new("armor-up", Palette.Blue.Full);

    private readonly SignQueue _lasting = new(), _passing = new();
    private readonly List<(Type Kind, IBuff Last, int Count)> _kinds = [];

    /// <summary>Whether the tower does physical damage. Only then can a Scarecrow help it to kill at once.</summary>
    public bool IsPhysical { get; init; } = true;

    /// <summary>The signs that are shown at the moment; null where there is none.</summary>
    public (ChipLook? First, ChipLook? Second) Shown =>
        _lasting.Current is { } lasting ? (lasting, _passing.Current) : (_passing.Current, null);

    /// <summary>Updates the signs after a tower's buffs have changed.</summary>
    /// <param name="isProtected">Whether the tower is protected against the next negative effect.</param>
    public void Read(ReadOnlySpan<IBuff> buffs, bool isProtected = false)
    {
        _kinds.Clear();
        foreach (var buff in buffs)
        {
            var kind = buff.GetType();
            if (!Signs.ContainsKey(kind) || buff is NcScarecrowBuff && !IsPhysical) continue;
            var count = buff is ICountBuff counted ? counted.Count : 1;
            var index = _kinds.FindIndex(known => known.Kind == kind);
            if (index < 0) _kinds.Add((kind, buff, count));
            else _kinds[index] = (kind, buff, _kinds[index].Count + count);
        }
        _lasting.Replace(_kinds.Where(kind => Signs[kind.Kind].Lasts).Select(Draw));
        _passing.Replace([.. _kinds.Where(kind => !Signs[kind.Kind].Lasts).Select(Draw), .. isProtected ? [Shield] : Array.Empty<ChipLook>()]);
    }

    public void Advance(float deltaTime)
    {
        _lasting.Advance(deltaTime);
        _passing.Advance(deltaTime);
    }

    private static ChipLook Draw((Type Kind, IBuff Last, int Count) kind)
    {
        var sign = Signs[kind.Kind];
        if (kind.Last is NcAiBuff charges)
            return new(kind.Count >= charges.AIMaxCharges ? "lightning" : sign.Glyph, charges.IsNegative ? Palette.Red.Full : sign.Colour);
        if (kind.Last is NcCosplayerDamageBuff { Value: > 0 }) return new("arrow-up", Palette.Gain);
        return new(sign.Glyph, sign.Colour, sign.IsCounted ? kind.Count : 0);
    }

    private sealed record Sign(string Glyph, SKColor Colour, bool Lasts = false, bool IsCounted = false);
}

/// <summary>Shows several signs one after the other, where there is only room for one.</summary>
public sealed class SignQueue
{
    private const float Turn = 5;

    private readonly List<ChipLook> _signs = [];
    private int _index;
    private float _time;

    public ChipLook? Current => _signs.Count == 0 ? null : _signs[_index < _signs.Count ? _index : 0];

    /// <summary>Replaces the signs. The same position keeps its turn, unless there are fewer signs now.</summary>
    public void Replace(IEnumerable<ChipLook> signs)
    {
        _signs.Clear();
        _signs.AddRange(signs);
        // What harms the tower doesn't take turns with what helps it.
        if (_signs.Exists(IsHarmful)) _signs.RemoveAll(static sign => !IsHarmful(sign));
    }

    public void Advance(float deltaTime)
    {
        _time += deltaTime;
        if (_time < Turn) return;
        _time = 0;
        _index = _index + 1 < _signs.Count ? _index + 1 : 0;
    }

    private static bool IsHarmful(ChipLook sign) => sign.Colour == Palette.Red.Full;
}
