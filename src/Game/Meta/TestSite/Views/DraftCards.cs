using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Views;

/// <summary>Creates the pictures of cards with the levels that they have at the test site, whatever the player's own cards are like.</summary>
public sealed class DraftCards(GameConfig config, LocalizationManager texts)
{
    public CardLook LookOfTower(int id, int tickets)
    {
        var tower = config.TowersConfig.GetConfigByTowerId(id);
        return new(tower.TowerUpgradeSprite, tower.RarityType, texts.Level(TestSiteActivityRules.GetTowerLevel(tickets)))
        {
            Shield = config.Get<FactionsConfig>().GetFactionData(tower.FactionType).Icon,
        };
    }

    public CardLook LookOfHero(int id, int tickets)
    {
        var hero = config.HeroesConfig.GetConfigByHeroId(id);
        return new(hero.PreviewSprite, hero.RarityType, texts.Level(TestSiteActivityRules.GetHeroLevel(tickets)));
    }
}
