using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Mana Flask: a tower that doesn't attack. It earns mana at regular intervals, even if there are no enemies.</summary>
public sealed class Lab : TowerContent
{
    public override int TowerId => TowerIds.Lab;

    public override TowerTrees Build(TowerConfig tower) =>
        new() { Abilities = [Attacks.Working(ManaGains.Earn(new LabMiningPerTickProvider(), isHeard: false)).With(new NcLab())] };
}
