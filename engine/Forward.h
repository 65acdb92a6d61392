#pragma once

// What several headers of the game refer to without its definition.

namespace Engine {
class Animator;
class Assets;
class AudioClip;
class Button;
class Canvas;
class CanvasGroup;
class CircleCollider;
class Clock;
class Collider;
class ColliderSpace;
class FieldVisitor;
class HttpClient;
class Label;
class Object;
struct PlatformEvents;
class Preferences;
class Random;
class ReachabilityMonitor;
class RectTransform;
class Renderer;
class SceneLoader;
struct Screen;
class SignalBus;
class SkeletonGraphic;
class SkeletonPlayer;
class SpriteAtlas;
class SpriteRenderer;
class TextInput;
class Toggle;
class TrackEntry;
class TweenRunner;
class UiImage;
class UiInput;
class Window;
class World;
}  // namespace Engine
