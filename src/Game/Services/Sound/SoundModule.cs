using Autofac;
using Corvane.Data;
using Corvane.Engine.Sound;

namespace Corvane.Services.Sound;

/// <summary>The sound service. It is silent until the program hands in a sound card.</summary>
public sealed class SoundModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SilentSpeaker>().As<ISpeaker>().SingleInstance();
        builder.RegisterType<Mixer>().SingleInstance();
        builder.Register(static context => new SoundsConfig(
            context.Resolve<Lazy<SoundsTable>>(), Path.Combine(GameOptions.ContentFolder, "sound"))).SingleInstance();
        builder.RegisterType<SoundController>().SingleInstance();
        builder.RegisterType<ClickSounds>().SingleInstance().AutoActivate();
    }
}
