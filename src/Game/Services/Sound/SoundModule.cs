using Autofac;
using Corvane.Data;
using Corvane.Engine.Sound;

namespace Corvane.Services.Sound;

/// <summary>Registers the services for sound. They are silent, unless the program registers a sound card as the <see cref="ISpeaker"/>.</summary>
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
