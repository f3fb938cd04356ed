using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>
/// Everything that is seen on the boards, as templates for the battle's pool. Nodes and systems move it in the same way
/// when nobody watches.
/// </summary>
public sealed class BattleTemplates
{
    private readonly Dictionary<object, Template> _templates = [];

    public Template Get(TowerConfig tower) => Get(tower, $"Tower {tower.Id}", static item =>
    {
        var animator = new Animator();
        item.Add(animator);
        item.Add(new TowerAnimator(animator));
    });

    public Template Get(UnitConfig unit) => Get(unit, unit.NameID, static item =>
    {
        var animator = new Animator();
        item.Add(animator);
        item.Add(new UnitAnimator(animator));
    });

    public Template Get(VfxConfig vfx) => Get(vfx, vfx.Id, static _ => { });

    /// <param name="shot">A picture of what flies.</param>
    public Template GetShot(string shot) => Get(shot, shot, static _ => { });

    /// <param name="beam">The picture that is drawn along it.</param>
    public Template GetLaser(string beam) => Get((typeof(Laser), beam), beam, static item => item.Add(new Laser()));

    private Template Get(object kind, string name, Action<SceneObject> furnish)
    {
        if (_templates.TryGetValue(kind, out var known)) return known;
        return _templates[kind] = new(name, () =>
        {
            var item = new SceneObject(name);
            furnish(item);
            return item;
        });
    }
}
