#pragma once
#include <functional>

/// Where the game tells the weather what to do, and the weather listens. Whoever makes weather sets these;
/// until then calls do nothing.
struct WeatherInstance {
    template <typename... Arguments>
    struct Wish {
        std::function<void(Arguments...)> callback;
        void operator()(Arguments... arguments) const {
            if (callback) callback(arguments...);
        }
    };

    static WeatherInstance& GetInstance() {
        static WeatherInstance instance;
        return instance;
    }

    /// bSetTime, time, useLerpTime, lerpToTime, fTimeLerpTime: hours of the day, set at once or gone to in
    /// seconds.
    Wish<bool, float, bool, float, float> SetTime;
    Wish<float, float> SetRain;  // level, and the seconds until it is reached
    Wish<float, float> SetWind;
    Wish<float> SetLighting;
    Wish<float&, float&> GetRainLevel;  // the least and the most; they stay as they are without weather
    Wish<bool> PauseSun;
    Wish<bool> PauseWeather;

    std::function<float()> m_CallbackGetTime;
    /// The hour of the day; noon without weather.
    float GetTime() const { return m_CallbackGetTime ? m_CallbackGetTime() : 12; }
};
